/*
 * Shows the throne and the despots' castles on a map that can be dragged, zoomed and tapped.
 * build() gives up unless the pack and the map's picture are there; then it asks the server how
 * the castles stand, builds the map and lays the title and the return button over it. The castles
 * are placed from the configuration without waiting for the answer, and news of them sets the mark
 * on the player's own one anew. A tap on an open castle leads to its popup. While the view is on
 * stage, the scenes behind it are held still.
 */
#include "CommonLib/externPlus.h"
#include "engine/Action.h"
#include "engine/Files.h"
#include "engine/Sprite.h"
#include "game/crossThrone/CrossThroneManager.h"
#include "game/crossThrone/mapSigns.h"
#include "game/crossThrone/throneScreens.h"
#include "game/utility/soundConst.h"
#include "screen/OpenEvent.h"
#include "screen/PeriodEnd.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

namespace Throne = CrossThroneManager;

/// The despots' castles around that of the empire, on a map that the player drags and zooms.
class CrossThroneWorldView : public PopupView {
 public:
  void build() override {
    if (!init()) return giveUp();
    if (!hasPack("crossThrone_face")) {
      hint(getLang("E100091"));
      return giveUp();
    }
    // Has to run before the first sprite is made, since the sprites for the map, the throne and
    // the castles are created by name from what is loaded.
    loadPictures();
    ground = CCLoadSprite::createSprite("crossThroneWorldMap.png");
    // The methods that build the map use `ground` without testing it, so the view can't go on
    // without one.
    if (!ground) return giveUp();
    beginPanel(MainBar::ThroneWar);
    setContentSize(screen);
    call("setModelLayerDisplay", Arguments::of(false));
    call("setSwallowsTouches", Arguments::of(true));
    call("setNeedCheckUpperAllAtOneceListenner", Arguments::of(true));
    Throne::requestCrossThroneData();
    // This also creates `taps`, so it must come before the return button is added to them.
    buildMap();
    addTitle();
    taps->addArea(addReturnButton(), [] {
      playSound(Music_Sfx_click_button);
      goBackPopupView();
    });
    refreshOn({Throne::dataNews}, [this] { showOwnCastle(); });
    // It is given the moment of the next change and what to do about it. The answer to the request
    // moves that moment on, so one battle's begin or end after another is followed while the map
    // is open.
    add(make<PeriodEnd>(Throne::getNextChange, Throne::requestCrossThroneData));
  }

 protected:
  // Holding and releasing are tied to entering and leaving the stage, so the scenes are released
  // whichever way the view goes.
  void onEnter() override { holdScenes(true); }
  void onExit() override { holdScenes(false); }

 private:
  static void loadPictures() {
    auto& pictures = host("CCLoadSprite");
    pictures.call("doResourceByWorldIndex", 2, true);
    for (const int group : {10, 302}) CCLoadSprite::doResourceByCommonIndex(group, true);
    pictures.call("doLoadResource", engine().files.getResourceRootPath() + "/crossThrone_face.plist");
  }

  /// What the player does here must not move the city or the world behind it.
  static void holdScenes(bool isHeld) {
    for (const Value& scene : {host("ImperialScene").call("getInstance"), mapView()}) {
      // Either scene may be absent, and the other must still be held or released.
      if (!scene) continue;
      scene.call("setUnMoveScence", isHeld);
      scene.call("getYPViewport").call("setTouchEnabled", !isHeld);
    }
  }

  // The map

  void buildMap() {
    const auto content = add(make<Node>());
    content->setPosition(screen.width / 2, screen.height / 2);
    // The sprite is placed by its middle, so the middle of the map lies at the origin of
    // `content`. The bounds in addCamera() count on this when they begin at minus half the size.
    content->addChild(ground);
    const Size size = ground->getContentSize();
    // Places on the ground count from its lower left corner, and the throne stands 50 above the
    // middle. On a ground of 2000 by 1200 that is 1000;650, and a castle with the coordinate
    // "-300;120" stands at 700;770.
    const Point throne{size.width / 2, size.height / 2 + 50};
    taps = make<LiftTracker>();
    taps->addArea(addThrone(throne), [] { hint(getLang("E100287")); });
    for (std::int64_t id = 1; id <= Throne::getDespotNum(); ++id)
      castles.push_back(addCastle(id, throne + Throne::getDespotCoordinate(id)));
    // Where castles overlap, the first one is tapped.
    for (auto id = std::ssize(castles); id > 0; --id) taps->addArea(castle(id), [id] { openCastle(id); });
    addCamera(content);
    addChild(taps);
  }

  Ref<Node> addThrone(Point at) {
    const auto place = ground->add(make<Node>());
    place->setPosition(at);
    place->setScale(0.4);
    const auto picture = CCLoadSprite::createSprite("throne_301.png");
    if (!picture) return place;
    picture->setAnchorPoint({0.5, 1});
    // The picture hangs by its top edge from this height. With the 0.4 scale of `place`, 140 makes
    // 56 on the ground.
    picture->setPositionY(140);
    return place->add(picture);
  }

  Ref<Node> addCastle(std::int64_t id, Point at) {
    auto picture = CCLoadSprite::createSprite(Throne::getDespotCastlePic(id));
    // A castle without a picture gets an empty sprite, so that `castles` still has one entry for
    // each id and castle() finds the right one.
    if (!picture) picture = make<Sprite>();
    ground->addChild(picture);
    picture->setName("castle" + std::to_string(id));
    picture->setPosition(at);
    picture->setScale(0.6);
    if (Throne::isDespotEnable(id)) {
      const auto name = ground->add(make<PlateLabel>());
      name->setPosition(at.x, at.y - 50);
      name->show({Throne::getDespotCastleName(id), {}});
    } else {
      // A castle that isn't open is grey and has no name, but it still takes taps, which
      // openCastle() answers with a hint.
      CCCommonUtilsForLua::setSpriteGray(picture, true);
    }
    return picture;
  }

  /// The game's own lets the player drag and zoom it.
  void addCamera(const Ref<Node>& content) {
    const Size size = ground->getContentSize();
    // The larger ratio is the smallest zoom at which the map still covers the screen both ways. A
    // screen of 800 by 600 and a map of 1600 by 1000 give 0.5 and 0.6; at 0.5 the map would be 500
    // high and leave a gap, so it is 0.6.
    const double smallest = std::max(screen.width / size.width, screen.height / size.height);
    const Value camera = host("YPViewport").call("create");
    camera.call("setViewPortTarget", content);
    camera.call("setZoomLimitationMin", smallest);
    // On a screen that is large for the map the smallest zoom may exceed 1.25, and the upper limit
    // must not fall below the lower one.
    camera.call("setZoomLimitationMax", std::max(smallest, 1.25));
    camera.call("setWorldBound", Value::list({-size.width / 2, -size.height / 2, size.width, size.height}));
    if (const auto node = camera.object<Node>()) addChild(node);
    if (isTablet) {
      camera.call("setAllowZoom", false);
      content->setScale(smallest);
    } else {
      // Starts half a step nearer and draws back within 0.2 seconds to the zoom that shows the
      // most. A tablet, which has no zoom, begins there at once.
      content->setScale(smallest + 0.5);
      content->runAction(scaleTo(0.2, smallest));
    }
  }

  // There is no test here: `id` must lie between 1 and the number of castles on the map.
  const Ref<Node>& castle(std::int64_t id) const { return castles[static_cast<std::size_t>(id - 1)]; }

  static void openCastle(std::int64_t id) {
    if (!Throne::isDespotEnable(id)) return hint(getLang("E100286"));
    PopupViewController::addPopupView(
        createScreen("game.crossThrone.CrossThronePopupView", {{"battleType", int{DESPOT_BATTLE}}, {"despotId", id}}),
        false);
  }

  void showOwnCastle() {
    if (mark) mark->removeFromParent();
    // Emptied before the return below, so that a later call doesn't try to remove a mark that has
    // already gone.
    mark = nullptr;
    const std::int64_t own = Throne::getDespotId();
    // The id comes from the present configuration, but `castles` from the one at the time the map
    // was built. A new log-in may have changed the number, so the range is tested before castle()
    // is used.
    if (own < 1 || own > std::ssize(castles)) return;
    mark = ground->add(make<OwnCastleMark>());
    mark->setPosition(castle(own)->getPosition());
  }

  // What lies over it

  /// A quarter of its frame is painted.
  void addTitle() {
    const auto title = add(make<Label>(getLang("138301"), isTablet ? 48 : 24));
    const auto frame = add(make<Node>(), -1);
    double height = 0;
    for (const Point side : {Point{1, 1}, Point{-1, 1}, Point{1, -1}, Point{-1, -1}}) {
      const auto quarter = CCLoadSprite::createSprite("UI-tishikuang.png");
      if (!quarter) break;
      frame->addChild(quarter);
      // Each quarter is placed by its lower right corner, so unscaled it fills the upper left. A
      // scale of -1 across turns it to the right and one of -1 upwards turns it down, and the four
      // meet in the middle.
      quarter->setAnchorPoint({1, 0});
      quarter->setScaleX(side.x);
      quarter->setScaleY(side.y);
      height = quarter->getContentSize().height;
    }
    // The upper quarters reach `height` above the middle, so the frame just touches the top of the
    // screen: at 640 high, with a quarter of 30, the middle is at 610. If the title is taller, or
    // the picture is missing, its height decides.
    const Point middle{screen.width / 2, screen.height - std::max(height, title->getContentSize().height)};
    title->setPosition(middle);
    frame->setPosition(middle);
  }

  Ref<Node> addReturnButton() {
    constexpr double side = 90;
    const auto button = add(make<Node>());
    button->setName("return");
    button->setContentSize({side, side});
    button->setPosition(10, 10);
    if (isTablet) button->setScale(2);
    const auto middle = button->add(make<Node>());
    middle->setPosition(side / 2, side / 2);
    showIcon(*middle, {{"bnt_02.png", side}, {"fanhui.png", side / 2}});
    return button;
  }

  const Size screen = engine().getScreenSize();
  const bool isTablet = CCCommonUtilsForLua::isIosAndroidPad();
  Ref<Sprite> ground;
  std::vector<Ref<Node>> castles;  ///< the first has the number 1
  Ref<LiftTracker> taps;
  Ref<Node> mark;  ///< of the player's own
};

const RegisterScreen<CrossThroneWorldView> view{"game.crossThrone.CrossThroneWorldView"};
const OpenEvent opener{"openCrossThroneWorldView", view.path, OpenEvent::Panel};

}  // namespace

}  // namespace kingdom
