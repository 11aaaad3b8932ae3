#pragma once

#include <array>
#include <cstdint>
#include <string>

/// Treasures that stand on the world map during the resource battle.
namespace kingdom {

struct Treasure {
  std::string name;
  std::string rewardId;
  std::int64_t quality = 0;  ///< from 1 to 6
};
Treasure findTreasure(const std::string& id);

/// How many are left to be collected.
struct TreasuresLeft {
  static constexpr std::size_t qualities = 6;

  std::array<std::int64_t, qualities> ofQuality{};
  std::int64_t all = 0;  ///< also those of no known quality
};
/// From "id;count|id;count".
TreasuresLeft countTreasures(const std::string& left);

/// The level that the player's main city needs to occupy one.
std::int64_t lowestCityForTreasures();

}  // namespace kingdom
