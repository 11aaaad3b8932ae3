/*
 * Gives screens typed functions for what they ask of the game, whose objects are reached by name
 * through host. Most functions pass on a single call, and the answers are turned into flags,
 * numbers or an enum here, so callers need not know the game's method names. Nothing is cached:
 * each question goes to the game again. goToTile is the one that joins several of them, the
 * player's record, the map and the popups.
 */
#include "screen/game.h"

#include "game/utility/gameConst.h"
#include "host/Host.h"

namespace kingdom {

Value playerRecord() { return host("GlobalData").call("getPlayerInfo"); }

Value sharedData() { return host("GlobalData").call("shared"); }

void openHostScreen(const std::string& name, Value extra) {
  // Works on a copy, so that setting the name does not write into the caller's value. A "name"
  // that the caller passes is overwritten.
  Value screen = extra.copy();
  screen.set("name", name);
  host("LuaController").call("openPopViewInLua", screen);
}

void hint(const std::string& text) { host("CCCommonUtilsForLua").call("flyHint", "", "", text); }

void flyText(const std::string& text) { host("CCCommonUtilsForLua").call("flyText", text); }

void playSound(const std::string& name) {
  engine().guarded([&] { host("SoundController").call("sharedSound").call("playEffects", name); });
}

void showHelp(const std::string& article) {
  if (!isIOS()) sharedData().setProperty("isBind", true);
  host("FaqHelper").call("showSingleFAQ", article);
}

void fillBackground(const Ref<Node>& node, Point anchor) {
  // The negative order puts the ground behind children that were added with the usual order.
  const auto ground = node->add(make<Node>(), -1);
  const Size screen = engine().getScreenSize();
  // The difference of two converted screen corners drops the node's position and keeps its scale:
  // under a scale of 2, a screen 640 wide needs a ground of 320.
  const Point size = ground->convertToNodeSpace({screen.width, screen.height}) - ground->convertToNodeSpace({});
  host("CCCommonUtilsForLua")
      .call("makeBatchBG", ground, Value::list({size.x, size.y}), Value::list({anchor.x, anchor.y}), 1);
}

double tapSlip() { return host("CCCommonUtilsForLua").call("isIosAndroidPad").flag() ? 20 : 10; }

bool isIOS() { return engine().platform == Platform::IOS; }

bool isMirrored() { return host("CCCommonUtilsForLua").call("isFlip").flag(); }

bool isTestPlatformAndServer(const std::string& feature) {
  return host("CCCommonUtilsForLua").call("isTestPlatformAndServer", feature).flag();
}

std::int64_t cityLevel() { return host("FunBuildController").call("getMainCityLv").integer(); }

ServerType serverType() { return static_cast<ServerType>(sharedData().getProperty("serverType").integer()); }

bool isInWorld() { return host("SceneController").call("getCurrentSceneId").integer() == SCENE_ID_WORLD; }

Value mapView() { return host("WorldMapView").call("instance"); }

void goToTile(std::int64_t tile, std::int64_t kingdom) {
  const Value player = playerRecord();
  // From here on 0 no longer stands for the player's own kingdom, unless the record gives no
  // positive id either; then the map is called without a kingdom.
  if (kingdom == 0) kingdom = player.getProperty("selfServerId").integer();
  // Set before either way of travelling. gotoScene below is given the tile but no kingdom, so on
  // that path this property is the only thing here that carries it.
  if (kingdom > 0) player.setProperty("currentServerId", kingdom);  // whose map is shown
  // The view is asked for only in the world scene, and even there it may be nothing; in both cases
  // the scene is opened instead of moving the map.
  const Value map = isInWorld() ? mapView() : Value();
  if (map) {
    const Value point = host("WorldController").call("getPointByIndex", tile);
    kingdom > 0 ? map.call("gotoTilePoint", point, kingdom) : map.call("gotoTilePoint", point);
  } else {
    host("SceneController").call("gotoScene", int{SCENE_ID_WORLD}, false, true, tile);
  }
  clearScreen();
}

void openAddress(const std::string& address) { host("GameController").call("goTurntoUrl", address); }

void goBackPopupView() { host("PopupViewController").call("goBackPopupView"); }

void closeTopPopup() { host("PopupViewController").call("removeLastPopupView"); }

void closeAllPopups() { host("PopupViewController").call("removeAllPopupView"); }

void clearScreen() { host("PopupViewController").call("forceClearAll", true); }

}  // namespace kingdom
