/*
 * Turns the event's settings and the number bought so far into a price. readGroupTiers() sorts the
 * tiers by count, on which groupProgress() relies, and the percent found there goes into
 * groupPrice() together with that of a coupon. Nothing is kept between calls.
 */
#include "game/activity/GoldGroupBuy/groupBuy.h"

#include <algorithm>

#include "CommonLib/externPlus.h"
#include "screen/fields.h"
#include "screen/items.h"

namespace kingdom {

namespace {
// The bounds keep 100 minus a reduction from ever falling below 0.
std::int64_t percentOf(std::string_view text) { return std::clamp<std::int64_t>(wholeNumber(text), 0, 100); }
}  // namespace

std::vector<GroupTier> readGroupTiers(std::string_view text) {
  std::vector<GroupTier> tiers;
  for (const auto& tier : fields(text)) {
    if (tier.size() == 2) tiers.push_back({wholeNumber(tier[0]), percentOf(tier[1])});
  }
  // Sorted before the cut, so the tiers with the lowest counts are the ones that stay.
  std::ranges::stable_sort(tiers, {}, &GroupTier::count);
  if (tiers.size() > mostGroupTiers) tiers.resize(mostGroupTiers);
  return tiers;
}

GroupProgress groupProgress(const std::vector<GroupTier>& tiers, std::int64_t bought) {
  GroupProgress progress;
  for (const auto& tier : tiers) {
    if (bought < tier.count) break;
    progress.percent = 100 - tier.percent;
    ++progress.reached;
  }
  if (progress.reached == 0) return progress;
  const GroupTier& last = tiers[progress.reached - 1];
  double steps = static_cast<double>(progress.reached - 1);
  if (progress.reached < tiers.size()) {
    const GroupTier& next = tiers[progress.reached];
    // With tiers at 100 and 500 and 200 bought, this adds 100 / 400 = 0.25 of a step, and the bar
    // stands at 0.25 / 4 = 0.0625.
    steps += ratio(static_cast<double>(bought - last.count), static_cast<double>(next.count - last.count));
  }
  progress.part = steps / (mostGroupTiers - 1);
  return progress;
}

std::optional<std::vector<Coupon>> heldCoupons() {
  std::vector<Coupon> known;
  for (const auto& entry : fields(CCCommonUtilsForLua::getPropById("99038", "k1"))) {
    if (entry.size() < 2 || entry[0].empty()) continue;
    // If an item is named twice, the later entry counts.
    std::erase_if(known, [&](const Coupon& former) { return former.itemId == entry[0]; });
    known.push_back({entry[0], percentOf(entry[1])});
  }
  if (known.empty()) return std::nullopt;
  std::erase_if(known, [](const Coupon& coupon) { return itemCount(coupon.itemId) <= 0; });
  std::ranges::stable_sort(known, std::greater<>(), &Coupon::percent);
  return known;
}

std::int64_t groupPrice(std::int64_t price, std::int64_t count, std::int64_t percent, std::int64_t couponPercent) {
  // Divides once, at the end, so only one fraction is lost: 99 * 1 * 90 * 85 / 10000 gives 75.
  return price * count * percent * couponPercent / 10000;
}

}  // namespace kingdom
