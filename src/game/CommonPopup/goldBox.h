#pragma once

#include <array>
#include <optional>
#include <string>
#include <vector>

#include "screen/PrizeWheel.h"

/// The event of the gold box: wheels of bronze, silver and gold, what their spins cost, and how long its rewards last.
namespace kingdom {

inline constexpr const char* goldBoxId = "57153";
/// Of bronze, silver and gold, in this order.
inline constexpr std::size_t goldBoxWheels = 3;

struct GoldBoxWheel {
  std::string id;
  std::int64_t price = 0;
  std::vector<Prize> prizes;
};

/// Where the wheel stands for a win. Of plates with the same item the last one counts.
std::size_t plateOf(const GoldBoxWheel& wheel, const std::string& itemId);
/// What the server says was won, {"id", "count"}, with what is precious marked.
std::vector<Prize> readWins(const GoldBoxWheel& wheel, const Value& items);

/// What the game's table says about the event.
struct GoldBoxTable {
  std::array<GoldBoxWheel, goldBoxWheels> wheels;
  std::int64_t minLevel = 0;  ///< of the main city
  /// "item;count|item;count": what spins bring, the ranking of this server, that of all. All three, or none.
  std::vector<std::string> rewards;
};
GoldBoxTable readGoldBoxTable();

/// How long after its end the event still sends rewards.
std::int64_t goldBoxRewardMinutes();
/// When that time is over, by the world's clock.
std::int64_t goldBoxRewardEnd();

/// What the player may do at one wheel.
struct GoldBoxChances {
  std::int64_t free = 0;  ///< spins
  std::int64_t paid = 0;
  std::int64_t nextFree = 0;          ///< when there is a free one again, by the server's clock; 0 when nobody tells
  std::optional<std::int64_t> badge;  ///< what its tab shows

  std::int64_t freeAt(std::int64_t now) const;
};
struct GoldBoxState {
  std::array<GoldBoxChances, goldBoxWheels> chances;
  std::int64_t total = 0;  ///< of all spins
  /// Totals that bring a silver and a gold chance; the second fills the bar. Unknown until the server tells both.
  std::int64_t half = 0;
  std::int64_t whole = 0;
};
/// A reply of the server after `former`.
GoldBoxState readGoldBoxState(const GoldBoxState& former, const Value& reply);

/// What a wheel offers at that time to a player with so much gold. The price of ten is the one before a reduction: that
/// much the player has to have.
struct GoldBoxOffer {
  bool isFree = false;  ///< the next spin
  bool canSpin = false;
  bool canSpinTen = false;
  std::int64_t priceOfTen = 0;
};
GoldBoxOffer offerOf(const GoldBoxWheel& wheel, const GoldBoxChances& chances, std::int64_t gold, std::int64_t now);
/// What the event takes for ten spins, in percent: 100 without a reduction.
std::int64_t goldBoxPercent(double told);

}  // namespace kingdom
