/*
 * Keeps the state of the areas that open beside the first city and exchanges it with the server.
 * Log-in data waits in `received` until setBranchOpenType makes it the current state. From then on
 * checkAndOpenLeftScene compares the main building's level with the levels from log-in and sends a
 * command, whose reply reaches handleOpenLeftScene. That stores the new state before it posts the
 * notifications, since their listeners ask this manager again.
 */
#include "game/ImperialScene/ImperialSceneLuaManager.h"

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "game/ImperialScene/NpcController.h"
#include "screen/game.h"

namespace kingdom {

namespace {

// These are the server's values, compared directly with `opened`, so their order must stay. The
// requests below are numbered the other way round: the hero hall is asked for as 1 but reported as
// 2.
enum Area { None, BranchCity, HeroHall };
/// What the server is asked for has numbers of its own.
enum Request { Nothing, OpenHeroHall, OpenBranchCity };

ImperialSceneLuaManager& manager() { return ImperialSceneLuaManager::getInstance(); }

const HostFunction init{"ImperialSceneLuaManager.initData", [](const Value& login) { manager().initData(login); }};
const HostFunction purge{"ImperialSceneLuaManager.purge", ImperialSceneLuaManager::purge};
const HostEvent question{"on_isLeftSceneOpened", [](Value& data, const std::string&) {
                           if (data.isDictionary()) data.set("open", manager().isLeftSceneOpened());
                         }};

bool hasHeroHall() { return isFunOpenByKey("hero_building"); }

/// The game may switch the areas on and off in play.
bool areAreasOn() { return host("CCCommonUtilsForLua").call("isFunOpenByKey", "subcity").flag(); }

/// The player is in the city, not for the first time, and does nothing else.
bool isPlayerFree() {
  // CityScene sets this flag at the end of its first pass, so true means that the city has been
  // entered before.
  return host("FunBuildController").call("getIsFirst").flag() &&
         host("PopupViewController").call("getCurrViewCount").integer() == 0 &&
         !host("GuideController").call("share").call("isInTutorial").flag();
}

class OpenLeftCityCmd : public LuaCommandBase {
 public:
  explicit OpenLeftCityCmd(Request request) : LuaCommandBase("branchcity.open") {
    // Without a hero hall the branch city is the one area left to ask for, and the command goes
    // without a type.
    if (hasHeroHall()) putParam("branchCityType", int{request});
  }

 private:
  void succeeded(const Value& params) override { manager().handleOpenLeftScene(params["branchcityopen"]); }
  /// The player did not ask for it.
  void showError(const std::string&) override {}
};

}  // namespace

void ImperialSceneLuaManager::initData(const Value& login) {
  if (const Value levels = login["dataConfig"]["subcity_reward"]) {
    branchCityLevel = levels["k4"].integer();
    heroHallLevel = levels["k5"].integer();
  }
  // A state that still waits is not overwritten by a later call.
  if (!received) received = login["branchcityopen"];
}

void ImperialSceneLuaManager::setBranchOpenType() {
  // Emptying `received` makes a second call do nothing, so old log-in data cannot replace what a
  // reply has set since.
  const Value state = std::exchange(received, {});
  if (!state) return;
  // With a hero hall the state is an Area number; without one it is a flag, and true becomes 1,
  // which is BranchCity.
  opened = hasHeroHall() ? state.integer() : int{state.flag()};
  CCSafeNotificationCenter::postNotification("msg_config_ypviewport");
}

bool ImperialSceneLuaManager::isLeftSceneOpened() const { return opened == BranchCity && areAreasOn(); }

bool ImperialSceneLuaManager::reachesBranchCity() const { return cityLevel() >= branchCityLevel; }

bool ImperialSceneLuaManager::reachesHeroHall() const { return cityLevel() >= heroHallLevel; }

bool ImperialSceneLuaManager::isNextAreaInWork() const {
  // At level 15, for example, the site shows with a hero hall but not without one. Once the hero
  // hall is open, no site is shown for the branch city.
  return opened == None && cityLevel() >= (hasHeroHall() ? 13 : 20);
}

void ImperialSceneLuaManager::checkAndOpenLeftScene() {
  Request next = Nothing;
  if (opened == None && hasHeroHall() && reachesHeroHall()) next = OpenHeroHall;
  // This overrides the line above: if the levels were 10 and 20, a city at 15 would ask for the
  // hero hall, but one at 22 directly for the branch city.
  if ((opened == None || opened == HeroHall) && reachesBranchCity()) next = OpenBranchCity;
  if (next != Nothing && isPlayerFree() && areAreasOn()) make<OpenLeftCityCmd>(next)->send();
}

void ImperialSceneLuaManager::announceBranchCity() {
  CCSafeNotificationCenter::postNotification("left_scene_opened");
  // It sends nothing unless `opened` is already BranchCity, so callers set that first.
  NpcController::getInstance().getNpcRwd();
}

void ImperialSceneLuaManager::handleOpenLeftScene(const Value& state) {
  if (!state) return;
  if (hasHeroHall()) {
    opened = state.integer();
    if (opened == BranchCity) announceBranchCity();
    if (opened == HeroHall) CCSafeNotificationCenter::postNotification("hero_scene_opened");
    return;
  }
  opened = BranchCity;
  // Without a hero hall the server tells how it was before.
  if (!state.flag()) announceBranchCity();
}

}  // namespace kingdom
