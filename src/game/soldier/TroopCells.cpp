/*
 * Builds the cells of the troop overview: a unit or trap at home, the title of a march, and a unit
 * within a march. Each constructor loads its layout and fills it once from what it is given;
 * nothing here updates a cell later, so changed counts need new cells. Icons and levels come from
 * the game's record of the army.
 */
#include "game/soldier/TroopCells.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/soldier/troopOverview.h"
#include "game/utility/nodeDecoration.h"
#include "game/utility/numberTexts.h"
#include "screen/TapTracker.h"
#include "screen/fields.h"
#include "screen/icons.h"

namespace kingdom {

namespace {

/// The game counts the levels of troops from 0.
std::string troopLevel(const Army& army) { return levelNumeral(toInteger(army.number("armyLevel")) + 1); }

}  // namespace

// The label is squeezed last, since its width depends on the count that showTroop or showTrap
// writes.
UnitCell::UnitCell(const Army& army, Kind kind) {
  CustomUtility::LoadUi(ui, *this);
  kind == Troop ? showTroop(army) : showTrap(army);
  setMaxScaleXByWidth(ui.m_numLabel, CCCommonUtilsForLua::isIosAndroidPad() ? 200 : 100);
}

void UnitCell::showTroop(const Army& army) {
  // Ids such as "107302" get an icon size of 190 instead of 200.
  const bool isEngine = army.id.starts_with("1073");
  const Value stars = host("ArmyController").call("getInstance").call("getStarlvById", army.id);
  const Value icon =
      host("SoldierIconCell")
          .call("create", army.record.call("getBodyIcon"), isEngine ? 190 : 200, army.id, true, stars, false);
  // If the host gives no node, the cell keeps its count and level and just lacks the picture.
  if (const auto picture = icon.object<Node>()) ui.m_iconNode->addChild(picture);
  ui.m_numLabel->setString(std::to_string(army.free));
  ui.m_levelLabel->setString(troopLevel(army));
}

void UnitCell::showTrap(const Army& army) {
  showIcon(*ui.m_iconNode, {{army.record.call("getBodyIcon").text(), 170}});
  ui.m_numLabel->setString(CC_CMDITOA(army.free));
  // A trap's level comes from the last digit of its id, which counts from 0: an id ending in 3
  // shows IV.
  ui.m_levelLabel->setString(levelNumeral(wholeNumber(army.id) % 10 + 1));
}

MarchTitle::MarchTitle(std::size_t number, double soldiers, bool isOpen, std::function<void()> tapped) {
  CustomUtility::LoadUi(ui, *this);
  ui.m_trapLabel->setString(getLang("103657", std::to_string(number)));
  ui.m_trapNum->setString(CC_CMDITOA(soldiers));
  ui.m_stateLabel->setString("");
  ui.m_arrow->setRotation(isOpen ? 90 : 0);
  add(make<TapTracker>(TapLimit{10}))->addArea(ui.m_touchNode, std::move(tapped));
}

// An army that the game doesn't know still shows its count, with an empty level and no icon.
MarchCell::MarchCell(const std::string& armyId, double count) {
  CustomUtility::LoadUi(ui, *this);
  ui.m_numLabel->setString(CC_CMDITOA(count));
  const auto army = findArmy(armyId);
  ui.m_levelLabel->setString(army ? troopLevel(*army) : "");
  if (army) showIcon(*ui.m_iconNode, {{army->record.call("getHeadIcon").text()}});
}

}  // namespace kingdom
