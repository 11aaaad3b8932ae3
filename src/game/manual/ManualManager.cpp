/*
 * Builds the growth manual from the game's tables, rates its chapters and opens the systems that
 * they are about. Groups and chapters are read on every request and filtered by the level of the
 * main city, so a risen level counts at the next request. Log-in supplies the level at which the
 * manual appears and the length of its pause. Visits are stored on the device, and together with
 * these limits they decide what the game is told when it asks whether to show the manual.
 */
#include "game/manual/ManualManager.h"

#include <algorithm>
#include <map>
#include <optional>

#include "CommonLib/Singleton.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "engine/Engine.h"
#include "game/city/buildings.h"
#include "game/controller/LogController.h"
#include "game/manual/systemValues.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom::ManualManager {

namespace {

/// What the server tells at log-in.
struct Limits : Singleton<Limits> {
  // Empty until a log-in brings the rules, and as long as it is empty the manual stays hidden.
  std::optional<std::int64_t> openLevel;  ///< of the main city
  std::int64_t pause = 0;                 ///< in seconds, before the manual shows itself again
};

const HostFunction init{"ManualManager.initConfig", [](const Value& login) {
                          const Value rules = login["dataConfig"]["power_info"];
                          // A log-in without these rules leaves the limits as they were.
                          if (!rules) return;
                          Limits::getInstance().openLevel = rules["k1"].integer();
                          Limits::getInstance().pause = rules["k2"].integer();
                        }};

// All accounts of a device share what was seen.
std::string settingOf(const std::string& what) { return "Manual_" + what; }
void setVisited(const std::string& what) { engine().defaults.setBoolForKey(settingOf(what), true); }
bool isVisited(const std::string& what) { return engine().defaults.getBoolForKey(settingOf(what)); }

bool isPausing() {
  // The end is stored as text. After a visit at 1000 with a pause of 600, the manual pauses up to
  // and including 1600; without a stored end it does not pause.
  const std::string end = engine().defaults.getStringForKey(settingOf("nextShowTime"));
  return !end.empty() && getTimeStamp() <= wholeNumber(end);
}

bool isManualVisible() {
  const auto& level = Limits::getInstance().openLevel;
  return level && cityLevel() >= *level;
}

/// It first wants to be opened at all, then only from time to time.
bool isManualShowInMainCity() {
  if (!isManualVisible()) return false;
  if (!isVisited("first")) return true;
  return !isPausing() && std::ranges::any_of(getManualConfig(), isSystemSetNewVisible);
}

/// A question of the game, answered in its data.
struct Question {
  Question(std::string event, bool (*answer)()) {
    HostEvent(std::move(event), [answer](Value& data, const std::string&) {
      if (data.isDictionary()) data.set("manual", answer() ? "true" : "false");
    });
  }
};
const Question questions[] = {{"isManualVisible", isManualVisible}, {"isManualShowInMainCity", isManualShowInMainCity}};

bool hasBuildingFor(System system) {
  // A system that is not in this table needs no building and passes the check.
  static const std::map<System, int> buildings{
      {MANUAL_TECH, FUN_BUILD_SCIENE}, {MANUAL_SUIT, FUN_BUILD_FORGE}, {MANUAL_DRAGON_L, FUN_BUILD_KNIGHT_TITLE}};
  const auto needed = buildings.find(system);
  return needed == buildings.end() || highestBuilding(needed->second) != 0;
}

void openDragons() {
  closeAllPopups();
  if (isFunOpenByKey("dragon_lua")) {
    openPanel("game.NewDragon.DragonList_New");
  } else {
    openHostScreen("DragonCaveView");
    openHostScreen("DragonListView");
  }
}

void openSystem(System system) {
  switch (system) {
    case MANUAL_TECH: return openHostScreen("ScienceListView");
    case MANUAL_HIGH_T: openPanel("game.HighTech.HighTechView"); return;
    case MANUAL_SUIT: return openHostScreen("SuitListView");
    case MANUAL_DRAGON_C: return openHostScreen("EquipLongjingView");
    case MANUAL_DRAGON: return openDragons();
    case MANUAL_DRAGON_L: openPanel("game.CommonPopup.Knight.KnightListView"); return;
    case MANUAL_LORD: return openHostScreen("GeneralsPopupView");
    case MANUAL_MILITARY_R: return openHostScreen("ArmedStateView");
    case MANUAL_VIP: return openHostScreen("VipDetailView_v2");
    case MANUAL_HERO: openPanel("game.hero.NewUI.NewHeroListView", {{"entrance", 1}}); return;
  }
}

}  // namespace

std::vector<Group> getManualConfig() {
  std::vector<Group> groups;
  for (const auto& [id, row] : CCCommonUtilsForLua::getGroupByKey("manual").entries()) {
    // The group is built first because its chapters are found through it; it is kept only if the
    // city has reached at least one of them.
    Group group{id, listOf(row["child"].text()), row["pic"].text(), row["name"].text(), row["desc"].text()};
    if (!getDetailConfig(group).empty()) groups.push_back(std::move(group));
  }
  return groups;
}

std::vector<Chapter> getDetailConfig(const Group& group) {
  std::vector<Chapter> chapters;
  const Value rows = CCCommonUtilsForLua::getGroupByKey("manual_child");
  for (const auto& id : group.chapters) {
    const Value row = rows[id];
    // An id without a row is skipped, and so is a chapter whose level lies above that of the city.
    // A level equal to the city's is enough.
    if (!row || row["level"].integer() > cityLevel()) continue;
    chapters.push_back({.id = id,
                        .system = static_cast<System>(row["gotype"].integer()),
                        .rule = row["calc_method"].text(),
                        .icon = row["icon"].text(),
                        .name = row["name"].text(),
                        .desc = row["desc"].text(),
                        .tips = row["tips"].text()});
  }
  return chapters;
}

// The system gives the value, and the chapter's rule names the row that turns this value into
// stars.
double getSystemStars(const Chapter& chapter) {
  return starsFor(systemValue(chapter.system), CCCommonUtilsForLua::getGroupByKey("manual_calc")[chapter.rule]);
}

void gotoSystem(const Chapter& chapter) {
  // The visit is stored before the building is checked, so the mark for new chapters goes away
  // even if the player gets only the hint. The log event is posted only after the system has been
  // opened.
  setVisited(chapter.id);
  if (!hasBuildingFor(chapter.system)) return LuaController::flyHint("", "", getLang("E100174"));
  openSystem(chapter.system);
  LogController::postEventLog("SystemBook", {{"id", chapter.id}});
}

bool isSystemNewVisible(const Chapter& chapter) { return !isVisited(chapter.id); }

bool isSystemSetNewVisible(const Group& group) {
  return std::ranges::any_of(getDetailConfig(group), isSystemNewVisible);
}

void visitManual() {
  setVisited("first");
  // Without a positive pause no end is written, and one from an earlier visit stays as it is.
  if (const std::int64_t pause = Limits::getInstance().pause; pause > 0)
    engine().defaults.setStringForKey(settingOf("nextShowTime"), std::to_string(getTimeStamp() + pause));
}

}  // namespace kingdom::ManualManager
