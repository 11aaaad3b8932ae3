/*
 * Draws a row of the civilization list, either the player's own civilization or another one with
 * the prestige held there. Both halves share one layout, and whether row has a value decides which
 * half is visible and who fills it: OwnCivilization or drawOther. build has to run first, as it
 * loads the layout and creates own; refresh may then be called again and again with different
 * rows. The cell also hands the guide its places and finishes a guide step when one of them is
 * tapped.
 */
#include "game/civilization/prestige/CivilizationCell.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/civilization/CivilizationController.h"
#include "game/civilization/prestige/CivilizationCellLayout.h"
#include "game/utility/guide.h"
#include "game/utility/numberTexts.h"
#include "screen/Observer.h"
#include "screen/PressTip.h"
#include "screen/Ticker.h"
#include "screen/gameNodes.h"
#include "screen/icons.h"
#include "screen/items.h"
#include "screen/placing.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

CivilizationController& controller() { return CivilizationController::getInstance(); }

/// Stands for prestige among the ways to get something.
constexpr const char* prestigeItem = "500001";

}  // namespace

void CivilizationCell::build() {
  CustomUtility::LoadUi(ui, *this);
  // Works on the outlets of ui, so it is created once the layout has been loaded.
  own.emplace(ui);
  setTouchEnabled(true);
  // The text is made when the finger rests on the row, so it fits whatever row the cell shows by
  // then.
  add(make<PressTip>(
      ui.spr_bg, [this] { return describe(); }, nullptr, PressTip::Place::AboveFinger));
  ui.m_buffMoreBtn.on([] {
    // Type and prestige are read at the click and so are current even if they changed after
    // drawing.
    openWindow("game.civilization.prestige.CivilizationPrestigeBuffView",
               {{"type", controller().getCivilizationType()}, {"prestige", controller().getCivilizationPrestige()}});
  });
  ui.m_getMoreBtn.on([] { openItemSource(prestigeItem); });
  ui.m_changeBtn.on([this] {
    // Type 1 stands in when the cell has no row of another civilization.
    openWindow("game.civilization.raceSetting.RaceSettingView_new", {{"sel_type", row ? row->type : 1}});
  });
  refreshOn(*this, {}, [this] { draw(); });
  // Keeps the state of the download up to date while the own civilization is shown; other rows
  // have none.
  add(make<Ticker>(1, [this] {
    if (!row) own->showDownload();
  }));
}

void CivilizationCell::refresh(const Row& shown) {
  row = shown;
  if (isRunning()) draw();  // otherwise it does when it comes on the stage
}

void CivilizationCell::draw() {
  ui.m_moveNode->setVisible(!row);
  ui.m_cellNode->setVisible(row.has_value());
  row ? drawOther() : own->show();
}

// Needs a row, which draw makes sure of. A type missing from the tables leaves the name and the
// picture's file name empty.
void CivilizationCell::drawOther() const {
  const auto* civilization = controller().findCivilization(row->type);
  ui.m_otherNameLabel->setString(controller().getCivilizationNameByType(row->type));
  ui.m_otherNameLabel->setColor(controller().getCivilizationColorByType(row->type));
  ui.m_otherNumLabel->setString(getLang("190365", CC_CMDITOA(row->prestige)));
  ui.m_otherAllNumLabel->setString(getLang("190364"));
  ui.m_otherAllNumTitleLabel->setString(controller().getCivPrestigeNameByPoint(row->prestige));
  ui.m_otherAllNumTitleLabel->setColor(titleColor(controller().getReputationLevelDatabyPoint(row->prestige)));
  putBehind(*ui.m_otherAllNumTitleLabel, *ui.m_otherAllNumLabel, 5);
  showIcon(*ui.m_otherPicNode, {{civilization ? civilization->icon + ".png" : "", 80, false}});
  ui.m_changeLabel->setString(getLang("5530053"));
}

Ref<Node> CivilizationCell::describe() const {
  // The player's own row and an unknown type give null, so there is no bubble to show for them.
  const auto* civilization = row ? controller().findCivilization(row->type) : nullptr;
  if (!civilization) return nullptr;
  return createBubble(getLang(civilization->name), getLang(civilization->desc));
}

Ref<Node> CivilizationCell::getGuideNode(const std::string& key) {
  const bool isTablet = CCCommonUtilsForLua::isIosAndroidPad();
  const std::map<std::string, Ref<Node>> places{
      {"Civilization_guide1", isTablet ? ui.m_guideNode11 : ui.m_guideNode1},
      {"Civilization_guide2", isTablet ? ui.m_guideNode22 : ui.m_guideNode2},
      {"Civilization_guide3", isTablet ? ui.m_guideNode33 : ui.m_guideNode3},
  };
  const auto place = places.find(key);
  if (place == places.end()) return nullptr;
  // Noted for known keys alone, so an unknown key leaves an earlier step in place. This is what
  // makes the cell start taking touches.
  guideKey = key;
  return place->second;
}

bool CivilizationCell::isGuided(Point point) const {
  // onTouchBegan answers with this test, so until the guide has asked for a place the cell claims
  // no touch.
  if (guideKey.empty()) return false;
  for (const Ref<Node>& place : {ui.m_guideNode11.get(), ui.m_guideNode22.get(), ui.m_guideNode33.get()}) {
    if (place->containsWorldPoint(point)) return true;
  }
  return false;
}

void CivilizationCell::onTouchEnded(Point point) {
  // Tested again because the finger may have left the place since it went down.
  if (isGuided(point)) finishGuideStep(guideKey);
}

}  // namespace kingdom
