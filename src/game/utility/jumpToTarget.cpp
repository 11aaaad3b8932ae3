/*
 * Turns a configured pair of values, a type and an argument, into a move within the city or an
 * opened screen. The pair comes in through the host event at the end of the unnamed namespace or
 * from a direct call, and one switch passes the argument to the helper that can read it: as a
 * building type, a position, a screen number, an item or a dragon. Helpers that move the view
 * first ask for the live scene and do nothing without it. Two further functions answer whether the
 * city is in front and whether the hero trial can be entered.
 */
#include "game/utility/jumpToTarget.h"

#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "CommonLib/print.h"
#include "game/ImperialScene/ImperialSceneLuaManager.h"
#include "game/ThreeYearsActivity/ActivityTYController.h"
#include "game/controller/ActivityController.h"
#include "game/utility/gameConst.h"
#include "game/utility/tables.h"
#include "screen/game.h"
#include "screen/items.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

// The result is empty when the city has no instance, so callers test it before they call anything
// on it.
Value homeCity() { return host("ImperialScene").call("getInstance"); }

// Asks for the building of this type with the highest level. An answer of 0 or less means there is
// none to show, and the player gets a hint instead of a move.
void goToBuilding(const Value& kind) {
  const Value scene = homeCity();
  if (!scene) return;
  const Value building = host("FunBuildController").call("getMaxLvBuildByType", kind.integer());
  if (building.integer() > 0) {
    scene.call("onMoveToBuildAndPlay", building);
  } else {
    hint(getLang("133250"));
  }
}

// Expects exactly two numbers with a comma between them: "300,450" moves the view to x 300 and y
// 450, while "300" or "1,2,3" does nothing.
void goToCityPosition(const Value& target) {
  const auto parts = splitString(target.text(), ",");
  const Value scene = homeCity();
  if (parts.size() == 2 && scene) {
    scene.call("onMoveToPos", toNumber(parts[0]), toNumber(parts[1]), 2, 0, 1, true);
  }
}

/// Go type 7: screens by number. Only a text names one.
void goToScreen(const Value& target) {
  // Built once, on the first call. The lambdas capture nothing, which lets them be stored as plain
  // function pointers; a new entry has to keep to that.
  static const std::map<std::string, void (*)()> screens{
      {"1",
       [] {
         closeAllPopups();
         host("LuaController").call("openBagView", 0);
       }},
      {"2",
       [] {
         closeAllPopups();
         host("LuaController").call("openBagView", 1);
       }},
      {"3",
       [] {
         closeAllPopups();
         host("UIComponent").call("onMailClick", Value());
       }},
      {"4", [] { openHostScreen("Training1View"); }},
      {"10", [] { openPanel("game.LiBao.LibaoTabGroupView"); }},
      {"11",
       [] {
         host("UIComponent").call("onChatBtnClick", Value());
         closeAllPopups();
       }},
      {"12", [] { openPanel("game.sacrifice.SacrificePopUpView"); }},
      {"13", [] { openPanel("game.Tavern.DailyActiveView"); }},
      {"14", [] { openHostScreen("HeroTowerBattleView"); }},
      {"16", [] { openPanel("game.avatar.AvatarView"); }},
      {"18", [] { openHostScreen("DragonTowerHomeView"); }},
      {"19", [] { openWindow("game.equipment.ToolCreateView"); }},
  };
  // The key is compared as text, so "01" does not find "1". An unknown key leaves the screens as
  // they are.
  const auto found = screens.find(target.textRef());
  if (found != screens.end()) found->second();
}

void goToItem(const Value& itemId) {
  // When the controller has no entry for the item, the bag could not focus it, so the screen with
  // the item's sources opens instead.
  if (!host("ToolController").call("getToolInfoForLua", itemId.integer())) {
    openItemSource(itemId.text());
    return;
  }
  closeAllPopups();
  // Must come before the bag opens: openBagView is given just the number 0 and learns nothing of
  // the item from this call.
  host("ToolController").call("setBagFocusItemId", itemId);
  host("LuaController").call("openBagView", 0);
}

void introduceHeroHall() {
  // Two lookups: the table row gives the key of a text, and getLang turns that key into the text.
  const std::string text = getLang(CCCommonUtilsForLua::getPropById("511000", "dialog"));
  openWindow("game.CommonPopup.NewFunTipsView",
             {{"title", getLang("169601")}, {"picture", "sijiaolou.png"}, {"content", text}});
}

void goToDragon(const Value& uuid) {
  if (uuid.text().empty()) {
    openPanel("game.NewDragon.DragonList_New");
  } else {
    openPanel("game.NewDragon.DragonCave_New", {{"uuid", uuid}});
  }
}

void goToFreePlace(const Value& kind) {
  const Value layer = host("SceneController").call("getCurrentLayerByLevel", LEVEL_SCENE);
  if (!layer) return;
  const Value place = layer.call("findCanBuildTile", kind.integer());
  // -1 stands for no free tile. The popups close after a successful move, so here they stay open.
  if (place.integer() == -1) return;
  layer.call("onMoveToBuildAndPlay", place);
  closeAllPopups();
}

// Registers itself when the program loads its static objects, so no one has to call anything here.
// An event without data is ignored.
const HostEvent jump{"on_jumpToTarget", [](Value& data, const std::string&) {
                       if (data) CCCommonUtilsForLua::jumpToTarget(data["goType"], data["goItemId"]);
                     }};

}  // namespace

void CCCommonUtilsForLua::jumpToTarget(Value goType, Value goItemId) {
  MyPrint("jumpToTarget", goType, goItemId);
  // Anything that is neither number nor text becomes 0, which has no case and ends in the default
  // branch.
  switch (goType.isNumber() || goType.isText() ? goType.integer() : 0) {
    case 1: return goToBuilding(goItemId);
    case 2:
    case 3: host("UIComponent").call("onMoveAndPlay", goItemId.integer()); return;
    case 4:
      if (const Value scene = homeCity()) scene.call("onMoveToSpeBuildAndPlay", goItemId.integer());
      return;
    case 6: return goToCityPosition(goItemId);
    case 7: return goToScreen(goItemId);
    case 8: ActivityController::shouActUIById(goItemId); return;
    case 100: openWindow("game.ThreeYearsActivity.ActivityPintuView", {{"id", goItemId}}); return;
    case 101: ActivityTYController::openActivityThreeYearPopupView(); return;
    case 102: return goToItem(goItemId);
    case 103: return introduceHeroHall();
    case 106: openPanel("game.allianceBoss.AllianceBossView"); return;
    case 107: openPanel("game.alliance.AllianceDailyPublishView"); return;
    case 108: return openHostScreen("AllianceQuestView");
    case 109: openPanel("game.alliance.AllianceScienceView"); return;
    case 110: return openHostScreen("AllianceShopView");
    case 111: return goToDragon(goItemId);
    case 112: return goToFreePlace(goItemId);
    default: return;
  }
}

// A false result means the way to the city has just been started here, so the caller should not go
// on as if the city were already in front. On the world map the map itself is told to leave; from
// elsewhere the scene is switched directly.
bool CCCommonUtilsForLua::enterCity() {
  auto& scenes = host("SceneController");
  if (scenes.call("getCurrentSceneId").integer() == SCENE_ID_MAIN) return true;
  if (const Value map = host("WorldMapView").call("instance")) {
    map.call("leaveWorld");
  } else {
    scenes.call("gotoScene", int{SCENE_ID_MAIN});
  }
  return false;
}

// Checks one condition after another and logs the first that fails. The hall has to be found
// before it can be asked whether it is unlocked.
bool CCCommonUtilsForLua::isHeroChallengeOpen() {
  // Returns false so that a single return statement can both log the reason and refuse.
  const auto missing = [](const char* what) {
    MyPrint("isHeroChallengeOpen", what);
    return false;
  };
  // Only a plain "no" closes it: an answer may be left out.
  const auto isDenied = [](const Value& answer) { return answer && !answer.flag(); };
  if (!ImperialSceneLuaManager::getInstance().isLeftSceneOpened()) return missing("branch city");
  if (!isFunOpenByKey("general")) return missing("general");
  const Value hall = host("FunBuildController").call("getFunbuildForLua", FUN_BUILD_HALLOFHERO_ID);
  if (!hall) return missing("hero hall");
  if (isDenied(hall.call("isUnLock"))) return missing("hero hall locked");
  // The right side runs, and logs, only if the last key is closed.
  return isFunOpenByKey("hero_challenge") || missing("hero_challenge");
}

}  // namespace kingdom
