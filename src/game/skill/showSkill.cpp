/*
 * Shows the result of a lord's skill according to the type of the skill that the reply names. Some
 * types only let a text fly, one leads to the world, and two pass their details to the city
 * through shared data. Cases that return skip the closing of all screens at the end; those that
 * break go on to it.
 */
#include "game/skill/showSkill.h"

#include "CommonLib/externPlus.h"
#include "game/skill/ActiveSkill.h"
#include "game/utility/gameConst.h"
#include "game/utility/jumpToTarget.h"
#include "game/utility/numberTexts.h"
#include "game/utility/utilityFunc.h"
#include "screen/game.h"

namespace kingdom {

namespace {

/// The game reads what to show when the city comes, or on the notification when it is there.
void showInCity(const char* property, const std::string& what, const char* notification) {
  sharedData().setProperty(property, what);
  if (CCCommonUtilsForLua::enterCity()) CCSafeNotificationCenter::postNotification(notification);
}

void showHarvest(const std::string& id) {
  const double hours = Value(CCCommonUtilsForLua::getPropById(id, "para1")).number();
  // The table gives hours, the city is told seconds.
  showInCity("m_harvestInfo", numberText(hours * SEC_OF_HOUR) + "|2350|70", "msg_change_scence_and_show_harvest");
  hint(getLang("118001"));
}

void showTraps(const Value& trap) {
  // Both fields are needed: id 7 with 50 free gives "7|50". Otherwise an empty text is written,
  // which also clears what an earlier use left there.
  const bool isGiven = trap.has("id") && !trap["free"].text().empty();
  showInCity("m_skillFortInfo", isGiven ? trap["id"].text() + "|" + trap["free"].text() : "",
             "msg_show_fort_skill_effect");
}

void goToWorld(SkillUser::Screen screen) {
  // On the simpler screen the popups are not closed here.
  if (screen == SkillUser::Screen::Panel) closeAllPopups();
  host("SceneController").call("gotoScene", int{SCENE_ID_WORLD});
}

}  // namespace

void showLordSkill(const Value& reply, SkillUser::Screen screen) {
  const std::string id = reply["cacheSkillId"].text();
  switch (lordSkillType(id)) {
    case LordSkillType::March: return goToWorld(screen);
    case LordSkillType::Once: return flyText(getLang("118002"));
    case LordSkillType::TwoBuffs: return flyText(getLang("118003"));
    case LordSkillType::Support: return flyText(getLang("150812"));
    case LordSkillType::Harvest: showHarvest(id); break;
    case LordSkillType::Traps: showTraps(reply["trap"]); break;
    // Types without a case have nothing to show but still close the screens.
    default: break;
  }
  closeAllPopups();
}

}  // namespace kingdom
