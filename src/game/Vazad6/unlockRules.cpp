/*
 * Turns the text fields of a building into what must be reached before it unlocks and what an
 * unlock costs. The conditions come from two parallel lists, held against the player's highest
 * buildings, and the price comes from three numbers. Nothing is kept between calls.
 */
#include "game/Vazad6/unlockRules.h"

#include <algorithm>

#include "CommonLib/externPlus.h"
#include "game/Vazad6/Vazad6Manager.h"
#include "game/utility/tables.h"
#include "screen/fields.h"

namespace kingdom {

namespace {

/// A list joined by ";". The buildings for the cure and for strengthening name a single one.
std::vector<std::string> listed(const Building& building, const char* field) {
  const std::string text = building.field(field);
  if (building.type == FUN_BUILD_NEWARMY_CURE || building.type == FUN_BUILD_NEWARMY_IMPROVE) return {text};
  return splitString(text, ";");
}

}  // namespace

std::vector<UnlockCondition> buildingConditions(const Building& building) {
  const auto types = listed(building, "gloryUnlockType");
  const auto levels = listed(building, "gloryUnlockValue");
  std::vector<UnlockCondition> conditions;
  // Kinds and levels belong together by their place in the lists, and the shorter list ends the
  // pairing: three kinds with two levels give at most two conditions.
  for (std::size_t i = 0; i < std::min(types.size(), levels.size()); ++i) {
    const auto highest = findBuilding(highestBuilding(wholeNumber(types[i])));
    if (!highest) continue;
    conditions.push_back({highest->key, highest->level + highest->stars, wholeNumber(levels[i])});
  }
  return conditions;
}

UnlockPrice unlockPrice(const Building& building) {
  const auto number = [&](const char* field) { return wholeNumber(building.field(field)); };
  constexpr int gold = 0;
  constexpr int growingGold = 1;
  UnlockPrice price{.unit = std::max<std::int64_t>(number("gloryUnlockCostValue"), 0)};
  const std::int64_t type = number("gloryUnlockCostType");
  price.grows = type == growingGold;
  // With a unit of 100 and 2 in gloryUnlockCostNum, times is 3 and total() answers 300.
  if (price.grows) price.times = number("gloryUnlockCostNum") + 1;
  // A type other than 0 and 1 is itself the id of the item to pay with.
  if (type != gold && type != growingGold) price.itemId = std::to_string(type);
  return price;
}

}  // namespace kingdom
