#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "screen/PrizeWheel.h"

/// The wheel that heroes' fragments and other items are won at: twelve plates, the first of them at the top and the
/// next ones to its left.
namespace kingdom {

/// Something that was won. The server names the plate only with a fresh one.
struct WheelWin {
  std::string itemId;
  std::int64_t count = 0;
  std::int64_t quality = 0;  ///< 0 when nobody tells
  std::size_t plate = 0;     ///< from 0
};

struct HeroWheel {
  std::string id;
  std::int64_t price = 0;
  std::int64_t minLevel = 0;  ///< of the main city
  std::vector<Prize> plates;

  /// A free spin is one of them.
  std::int64_t cost(int spins, bool isOneFree) const { return price * (isOneFree ? spins - 1 : spins); }
  /// The plate that gives just that; null when none does.
  const Prize* plateOf(const WheelWin& win) const;
};
/// From the game's table.
HeroWheel readHeroWheel();

/// {"index", "item", "num"} for each spin.
std::vector<WheelWin> readSpins(const Value& list);
/// {"itemid", "itemnum", "color"}: what the player has won before.
std::vector<WheelWin> readFormerWins(const Value& list);

}  // namespace kingdom
