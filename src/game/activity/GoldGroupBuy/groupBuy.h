#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

/// How prices fall at the gold group buy: for everybody with the number that all have bought together, and for who
/// spends a coupon.
namespace kingdom {

/// From so many purchases on, the price is lower by so much.
struct GroupTier {
  std::int64_t count = 0;
  std::int64_t percent = 0;
};
inline constexpr std::size_t mostGroupTiers = 5;
/// "100;10|500;20", in any order. Beyond the fifth they count for nothing.
std::vector<GroupTier> readGroupTiers(std::string_view text);

/// Where the purchases stand between the tiers.
struct GroupProgress {
  std::size_t reached = 0;     ///< tiers
  std::int64_t percent = 100;  ///< of the full price that is paid
  double part = 0;             ///< of the bar, along which the five tiers stand at equal distances
};
GroupProgress groupProgress(const std::vector<GroupTier>& tiers, std::int64_t bought);

/// An item that lowers the price once.
struct Coupon {
  std::string itemId;
  std::int64_t percent = 0;
};
/// Those that the player has, the best first. Nothing when the event knows none.
std::optional<std::vector<Coupon>> heldCoupons();

/// What so many cost, both reductions in percent of what is paid.
std::int64_t groupPrice(std::int64_t price, std::int64_t count, std::int64_t percent, std::int64_t couponPercent = 100);

}  // namespace kingdom
