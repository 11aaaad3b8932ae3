/*
 * Shows one condition of an unlock in a table cell and leads the player to where it can be worked
 * on. The constructor loads the layout and sets up the button once; refresh() then fills the cell,
 * as often as needed, for either a building or an achievement. Both the drawing and the button go
 * by the condition stored last. The button closes the popups before it opens the next place.
 */
#include "game/Vazad6/UnlockCell.h"

#include <map>

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/controller/ActivityController.h"
#include "game/utility/gameConst.h"
#include "game/utility/nodeDecoration.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

struct AchievementPicture {
  int group;
  const char* name;
};
// Each picture comes with the resource group that has to be loaded before it can be shown. A type
// that is not listed gets no picture.
const std::map<std::int64_t, AchievementPicture> pictures{
    {UNLOCK_QUEST_NUM, {1, "item006.png"}},
    {UNLOCK_PLUNDER_RESOURCE, {1, "icon_deposit.png"}},
    {UNLOCK_LORD_LEVEL, {101, "quest_wb_score.png"}},
    {UNLOCK_TECH_POWER, {1, "science_icon.png"}},
    {UNLOCK_GOLDEN_SUIT, {308, "weapon_35_3.png"}},
    {UNLOCK_ARMY_NUM, {101, "quest_wb_army.png"}},
    {UNLOCK_ATTACK_VICTORY, {101, "quest_wb_battle.png"}},
    {UNLOCK_HEAL_NUM, {101, "quest_Hospital_icon1.png"}},
    {UNLOCK_KILL_NUM, {7, "event_fail.png"}},
    {UNLOCK_ANABASIS_VICTORY, {1, "ui_kingdom_icon.png"}},
};

/// "Level 30", and "2 stars" above that.
std::string levelText(std::int64_t level) {
  constexpr int highest = 30;
  return level > highest ? getLang("160001") + std::to_string(level - highest)
                         : getLang("169605") + std::to_string(level);
}

void openHospital() {
  // The hospital of the highest level is opened; without one the click has no further effect.
  if (const auto hospital = findBuilding(highestBuilding(FUN_BUILD_HOSPITAL)))
    openHostScreen("BuildingHospitalPopUpView", {{"buildInfo", hospital->record}});
}

void openQuests() {
  if (const auto view = createScreen("game.quest.QuestMainView"))
    PopupViewController::addPopupInView(view, true, false, false, true);
}

void goToBuilding(std::int64_t key) {
  if (const Value city = host("ImperialScene").call("getInstance")) city.call("onMoveToBuildAndPlay", key, true);
}

/// Where the player can work on a condition.
void goToCondition(std::int64_t type) {
  switch (type) {
    case UNLOCK_QUEST_NUM: return openQuests();
    case UNLOCK_PLUNDER_RESOURCE:
    case UNLOCK_ATTACK_VICTORY:
    case UNLOCK_KILL_NUM: host("SceneController").call("gotoScene", int{SCENE_ID_WORLD}); return;
    case UNLOCK_LORD_LEVEL: return openHostScreen("GeneralsPopupView");
    case UNLOCK_TECH_POWER: return openHostScreen("ScienceListView");
    case UNLOCK_GOLDEN_SUIT: return openHostScreen("SuitListView");
    case UNLOCK_ARMY_NUM: return openHostScreen("NewTroopsView");
    case UNLOCK_HEAL_NUM: return openHospital();
    case UNLOCK_ANABASIS_VICTORY: return ActivityController::shouActUIById("57155");
    // Whatever is not listed above is taken for the key of a building. A new achievement type
    // therefore needs a case here, besides its entry in pictures.
    default: return goToBuilding(type);
  }
}

}  // namespace

UnlockCell::UnlockCell() {
  CustomUtility::LoadUi(ui, *this);
  CCCommonUtilsForLua::setButtonTitle(ui.m_gotoBtn, getLang("103658"));
  fitMarqueeStyle(ui.m_nameLabel);
  // The handler reads the condition at the click, not when it is set up, so a cell that was
  // refreshed leads to what it shows now.
  ui.m_gotoBtn.on([this] {
    const std::int64_t type = condition.type;  // the cell goes with its screen
    closeAllPopups();
    goToCondition(type);
  });
}

void UnlockCell::refresh(const UnlockCondition& shown) {
  condition = shown;
  const double progress = ratio(static_cast<double>(shown.current), static_cast<double>(shown.target));
  // The bar is stretched, not cut: 3 of 10 gives a scale of 0.3.
  ui.m_progressBar->setScaleX(progress);
  ui.m_yesSprite->setVisible(shown.isMet());
  ui.m_noSprite->setVisible(!shown.isMet());
  ui.m_gotoBtn->setVisible(!shown.isMet());
  ui.m_nameLabel->setColor(shown.isMet() ? Color{0, 255, 0} : Color{255, 255, 255});
  if (shown.isBuilding()) {
    showBuilding();
  } else {
    showAchievement();
  }
}

void UnlockCell::showAchievement() {
  constexpr int firstText = 5000013;
  constexpr double side = 45;
  // The text ids follow the type numbers: type 2 has the text 5000015, into which the target is
  // put.
  ui.m_nameLabel->setString(getLang(std::to_string(firstText + condition.type), condition.target));
  ui.m_descLabel->setString(std::to_string(condition.current) + "/" + std::to_string(condition.target));
  const auto picture = pictures.find(condition.type);
  // The place is emptied, since the cell may still hold the picture of the condition it showed
  // before.
  if (picture == pictures.end()) return ui.m_picNode->removeAllChildren();
  CCLoadSprite::doResourceByCommonIndex(picture->second.group, true);
  showIcon(*ui.m_picNode, {{picture->second.name, side}});
}

void UnlockCell::showBuilding() {
  constexpr double side = 60;
  const auto building = findBuilding(condition.type);
  // A building that is not found leaves the name empty, while levels and picture are still shown,
  // as they come from the condition alone.
  ui.m_nameLabel->setString(building ? building->name : "");
  ui.m_descLabel->setString(levelText(condition.current) + " / " + levelText(condition.target));
  // The division drops the last three digits: 410003 gives pic410_2.png.
  showIcon(*ui.m_picNode, {{"pic" + std::to_string(condition.type / 1000) + "_2.png", side}});
}

}  // namespace kingdom
