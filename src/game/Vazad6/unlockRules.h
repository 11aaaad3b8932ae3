#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "game/city/buildings.h"

/// What has to be reached before a building of the new army can be used, or any building with all its stars can grow
/// on.
namespace kingdom {

/// Achievements that a building may ask for.
enum UnlockAchievement {
  UNLOCK_QUEST_NUM = 1,
  UNLOCK_PLUNDER_RESOURCE = 2,
  UNLOCK_LORD_LEVEL = 3,
  UNLOCK_TECH_POWER = 4,
  UNLOCK_GOLDEN_SUIT = 5,
  UNLOCK_ARMY_NUM = 6,
  UNLOCK_ATTACK_VICTORY = 7,
  UNLOCK_HEAL_NUM = 8,
  UNLOCK_KILL_NUM = 9,
  UNLOCK_ANABASIS_VICTORY = 10,
};

struct UnlockCondition {
  std::int64_t type = 0;  ///< an UnlockAchievement, or the key of the building that has to be high enough
  std::int64_t current = 0;
  std::int64_t target = 0;

  bool isMet() const { return current >= target; }
  bool isBuilding() const { return type > 1000; }
  bool operator==(const UnlockCondition&) const = default;
};

/// The player's highest buildings of the kinds that a new building needs, their stars counted as levels. A kind that
/// the player has none of is left out.
std::vector<UnlockCondition> buildingConditions(const Building& building);

/// What unlocks a building whatever the conditions: gold, or so many of an item.
struct UnlockPrice {
  std::string itemId;      ///< "" for gold
  std::int64_t unit = 0;   ///< 0 when it cannot be bought
  std::int64_t times = 1;  ///< grows with what the player has unlocked so
  bool grows = false;

  std::int64_t total() const { return unit * times; }
};
UnlockPrice unlockPrice(const Building& building);

}  // namespace kingdom
