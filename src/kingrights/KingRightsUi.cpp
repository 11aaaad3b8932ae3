/*
 * Holds what the hall's screens share: choosing layout files, keeping sheets of pictures loaded,
 * placing the wall and the windows, and drawing bars, heads and amounts. A sheet is kept by a
 * hidden helper node added to the screen, so it is given up through the screen's own cleanup and
 * no screen has to release it.
 */
#include "kingrights/KingRightsUi.h"

#include <cmath>

#include "CommonLib/commonPlus.h"
#include "CommonLib/externPlus.h"
#include "engine/Engine.h"
#include "game/utility/gameConst.h"
#include "game/utility/nodeDecoration.h"
#include "kingrights/KingRightsDataPlus.h"
#include "screen/centred.h"
#include "screen/loadPack.h"
#include "screen/portrait.h"

namespace kingdom {

namespace {

constexpr double phoneHeight = 852;
constexpr double tabletHeight = 2048;

/// Gives up a sheet of pictures when the last of the screens that use it has closed for good.
class HeldSheet : public Node {
 public:
  HeldSheet(std::string folder, std::string sheet) : folder(std::move(folder)), sheet(std::move(sheet)) {}

 protected:
  void onEnter() override {
    // A node may enter more than once but counts once. The count is shared by all nodes with the
    // same folder and sheet.
    if (!std::exchange(isHeld, true)) ++users()[folder + sheet];
  }
  void onCleanup() override {
    // The order matters: only a node that has counted itself counts down, and it does so even
    // where the version check then prevents the release. With two screens open, the first cleanup
    // leaves 1 and stops; the second reaches 0 and releases.
    if (!std::exchange(isHeld, false) || --users()[folder + sheet] > 0 || !checkVersion("2.0.13")) return;
    if (engine().platform == Platform::Android) {
      releaseLuaResourceForAndroid(folder, sheet);
    } else {
      releaseLuaResource(folder + sheet);
    }
  }

 private:
  static std::map<std::string, int>& users() {
    static std::map<std::string, int> all;
    return all;
  }

  std::string folder;
  std::string sheet;
  bool isHeld = false;
};

}  // namespace

// On a tablet "KingRightsLuaView" loads "KingRightsLuaViewPad.ccbi", but the controller keeps the
// name without "Pad". With All, the plain file serves every device.
HallLayout::HallLayout(const std::string& name, Devices devices)
    : Layout(name + (devices == WithTabletFile && CCCommonUtilsForLua::isIosAndroidPad() ? "Pad.ccbi" : ".ccbi"),
             {.controller = name, .needsAll = true}) {}

void holdHallPictures(Node& screen, const std::string& root) {
  loadPack("kingrights");
  screen.addChild(make<HeldSheet>(root + "/resources/", "kingrights"));
}

void holdHeads(Node& screen) {
  const std::string folder = engine().files.getWritablePath() + "dresource/";
  loadLuaResource(folder + "HeadIcon.plist");
  screen.addChild(make<HeldSheet>(folder, "HeadIcon"));
}

void addHallWall(Node& middle) {
  constexpr double tile = 100;
  const bool isTablet = CCCommonUtilsForLua::isIosAndroidPad();
  const double scale = isTablet ? 2.5 : 1;
  // Whole tiles and one to spare: a phone screen 852 high gives 9 + 1 tiles, so 1000. A tablet
  // screen 2048 high also gives 1000, which the scale of 2.5 stretches to 2500.
  const double height = (std::ceil(engine().getScreenSize().height / tile / scale) + 1) * tile;
  const double bottom = -heightBeyondPhone() - (isTablet ? tabletHeight : phoneHeight) / 2;
  const auto wall = middle.add(make<Node>());
  wall->setScale(scale);
  wall->setPosition(-320 * scale, bottom + height * scale);
  addWrapSprite(wall, "technology_09.png", height, 0);
}

void standInMiddle(PopupView& window, Node& layout, double height) {
  if (height <= 0) height = CCCommonUtilsForLua::isIosAndroidPad() ? tabletHeight : phoneHeight;
  window.setHDPanelFlag(true);
  window.setContentSize(engine().getScreenSize());
  // A layout 852 high on a screen 1136 high is raised by 142. One that is higher than the screen
  // gets a negative position and sticks out equally at both ends.
  layout.setPositionY((engine().getScreenSize().height - height) / 2);
}

void fillBar(Node& filled, const Node& whole, double part) {
  constexpr double least = 5;
  const Size size = whole.getContentSize();
  const double width = std::clamp(part, 0.0, 1.0) * size.width;
  // In a bar 200 wide, a part of 0.02 gives 4 and is hidden, while 0.5 gives 100. Parts beyond 0
  // to 1 are clamped, so a bar never overflows.
  filled.setVisible(width > least);
  if (filled.isVisible()) filled.setContentSize({width, size.height});
}

void showHallHead(Node& place, const Value& player, double side) {
  Portrait portrait = readPortrait(player);
  // Set after reading, so that these two replace whatever the record led to.
  portrait.usual = "guidePlayerIcon";
  portrait.kind = CCLoadSpriteType_HALL_HEAD;
  showPortrait(place, portrait, side);
}

std::string hallAmount(std::int64_t amount) {
  return host("LuaController").call("getCMDLang", std::to_string(amount)).text();
}

}  // namespace kingdom
