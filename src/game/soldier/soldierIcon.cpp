/*
 * Puts a soldier's head or rank numeral into a node of the caller's. Both functions go through
 * `put`, which empties the place first, so calling them again replaces the picture instead of
 * stacking a second one.
 */
#include "game/soldier/soldierIcon.h"

#include "host/Host.h"
#include "screen/fields.h"

namespace kingdom {

namespace {

// If the host gave no node, the place stays empty rather than keeping the old picture.
void put(Node& place, const Value& node) {
  place.removeAllChildren();
  if (const auto shown = node.object<Node>()) place.addChild(shown);
}

}  // namespace

void showSoldier(Node& place, const std::string& armyId, double side) {
  const Value army = host("GlobalData").call("getArmyInfoById", armyId);
  if (!army) return place.removeAllChildren();
  const Value stars = host("ArmyController").call("getStarlvById", armyId);
  put(place, host("SoldierIconCell").call("create", army.call("getHeadIcon"), side, armyId, true, stars));
}

// For "107002" the digits "02" give 2, shown as the numeral for 3. An id shorter than two
// characters is read whole, which keeps the start of substr within the text.
void showSoldierRank(Node& place, const std::string& armyId) {
  // The last two digits of an army count its ranks from 0.
  const std::string rank = armyId.substr(armyId.size() - std::min<std::size_t>(armyId.size(), 2));
  put(place, host("CCCommonUtilsForLua").call("getRomanSprite", wholeNumber(rank) + 1));
}

}  // namespace kingdom
