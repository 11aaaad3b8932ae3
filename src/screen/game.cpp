#include "screen/game.h"

#include "game/utility/gameConst.h"
#include "host/Host.h"

namespace kingdom {

void openHostScreen(const std::string& name, Value extra) {
  Value screen = extra.copy();
  screen.set("name", name);
  host("LuaController").call("openPopViewInLua", screen);
}

void hint(const std::string& text) { host("CCCommonUtilsForLua").call("flyHint", "", "", text); }

void flyText(const std::string& text) { host("CCCommonUtilsForLua").call("flyText", text); }

void showHelp(const std::string& article) {
  if (!isIOS()) host("GlobalData").call("shared").setProperty("isBind", true);
  host("FaqHelper").call("showSingleFAQ", article);
}

void fillBackground(const Ref<Node>& node, Point anchor) {
  const auto ground = node->add(make<Node>(), -1);
  const Size screen = engine().getScreenSize();
  const Point size = ground->convertToNodeSpace({screen.width, screen.height}) - ground->convertToNodeSpace({});
  host("CCCommonUtilsForLua")
      .call("makeBatchBG", ground, Value::list({size.x, size.y}), Value::list({anchor.x, anchor.y}), 1);
}

double tapSlip() { return host("CCCommonUtilsForLua").call("isIosAndroidPad").flag() ? 20 : 10; }

bool isIOS() { return engine().platform == Platform::IOS; }

std::int64_t cityLevel() { return host("FunBuildController").call("getMainCityLv").integer(); }

bool isInWorld() { return host("SceneController").call("getCurrentSceneId").integer() == SCENE_ID_WORLD; }

void goToTile(const Value& tile, std::int64_t kingdom) {
  if (!isInWorld()) {
    host("SceneController").call("gotoScene", int{SCENE_ID_WORLD}, false, true, tile);
    return;
  }
  const Value point = host("WorldController").call("getPointByIndex", tile);
  if (kingdom == 0) {
    host("WorldMapView").call("gotoTilePoint", point);
  } else {
    host("WorldMapView").call("gotoTilePoint", point, kingdom);
  }
}

void closeTopPopup() { host("PopupViewController").call("removeLastPopupView"); }

void closeAllPopups() { host("PopupViewController").call("removeAllPopupView"); }

void clearScreen() { host("PopupViewController").call("forceClearAll", true); }

}  // namespace kingdom
