/*
 * Lets the player drag a box over the world map to choose where a 2 by 2 object goes, then hands
 * the chosen tile to the object's own callback. Three coordinate systems meet here: the screen,
 * the ground node, which is scaled for tablets, and the map, which can move beneath both. Each
 * move goes through keepInView, which holds the box on the screen, and ends in markTiles, which
 * finds the lowest tile, marks the footprint and switches the confirm button. That tile is what
 * the button later passes on.
 */
#include "game/WorldMapView/WorldPlaceItemView.h"

#include <algorithm>
#include <cmath>

#include "CommonLib/externPlus.h"
#include "engine/Action.h"
#include "engine/Engine.h"
#include "engine/Sprite.h"
#include "game/WorldMapView/goldButton.h"
#include "game/world/tiles.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

// Four diamond tiles in a 2 by 2 block span two widths and two heights. With tiles of 100 by 50
// the box is 200 by 100, and the middle of its lowest tile is at (100, 25).
constexpr Size boxSize{2 * tileSize.width, 2 * tileSize.height};
/// The middle of the lowest tile in the box.
constexpr Point lowestTile{boxSize.width / 2, tileSize.height / 2};
/// The tiles that the object covers, from the lowest.
constexpr TilePoint footprint[] = {{0, 0}, {-1, 0}, {-1, -1}, {0, -1}};

/// A box that the player drags over the map, with a mark on each tile below it.
class WorldPlaceItemView : public PopupView {
 public:
  explicit WorldPlaceItemView(const MapObject& object) : object(object) {}

  void build() override {
    map = world().call("getMapNode").object<Node>();
    if (!map || !init(true, 0)) return giveUp();
    beginPanel();
    call("setModelLayerOpacity", Arguments::of(0));
    setContentSize(engine().getScreenSize());
    CCLoadSprite::doResourceByCommonIndex(206, true);
    // Has to be settled before anything is placed, because positions on the ground are screen
    // lengths divided by this scale.
    if (CCCommonUtilsForLua::isIosAndroidPad()) scale = WORLD_DEFAULT_HD_SCALE;
    ground->setScale(scale);
    addButtons();
    addPicture();
    const Point home = onScreen(viewPoint(pointOf(homeTile())));
    // The lowest tile's middle lands at home - (1.5w, h) + (w, h/2) = home - (w/2, h/2), half a
    // tile to the left of home and below it.
    box->setPosition(home - Point{1.5 * tileSize.width, tileSize.height});
    keepInView(false);
    registerTouchFuncs();
  }

  // Remembers where finger and box began, and whether the touch started on the box; the later
  // touch methods rely on this.
  bool onTouchBegan(Point point) override {
    touchStart = point;
    boxStart = box->getPosition();
    isDragged = box->containsWorldPoint(point);
    return true;
  }

  void onTouchMoved(Point point) override {
    constexpr double tapLimit = 20;
    const Point way = point - touchStart;
    if (!isDragged || std::hypot(way.x, way.y) < tapLimit) return;
    // Reckoned from the start of the touch, not from the last move, so rounding and clamping do
    // not add up. The finger moves in screen lengths, the box in those of the ground: at scale 2,
    // a way of 40 shifts it by 20.
    box->setPosition(boxStart + way * (1 / scale));
    keepInView(true);
  }

  void onTouchEnded(Point point) override {
    // A confirm button that is off lets touches through.
    if (!isDragged && !box->containsWorldPoint(point) && !confirm->containsWorldPoint(point)) closeSelf();
  }
  void onTouchCancelled(Point) override {}

 private:
  static Value world() { return host("WorldController").call("getInstance"); }
  static Point viewPoint(TilePoint tile) { return toPoint(world().call("getViewPointByTilePoint", toValue(tile))); }
  Point onScreen(Point inMap) const { return ground->convertToNodeSpace(map->convertToWorldSpace(inMap)); }

  void addButtons() {
    const Size size{160, 70};
    const auto cancel = box->add(createGoldButton(getLang("115021"), 24, size), 1);
    cancel->setName("cancel");
    cancel->setAnchorPoint({1, 1});
    cancel->setPosition(boxSize.width / 2 - 15, 0);
    cancel->addHandler(ControlEvent::TouchUpInside, [this](Node&, ControlEvent) { closeSelf(); });
    confirm = box->add(createGoldButton(getLang("115302"), 24, size), 1);
    confirm->setName("confirm");
    confirm->setAnchorPoint({0, 1});
    confirm->setPosition(boxSize.width / 2 + 15, 0);
    // Stays off until markTiles has found the whole footprint free.
    confirm->setEnabled(false);
    confirm->addHandler(ControlEvent::TouchUpInside, [this](Node&, ControlEvent) {
      markTiles();  // somebody may have settled there since
      if (!confirm->isEnabled()) return;
      // Place and tile are captured by value, so the callback does not need this view once it has
      // closed.
      closeThen([place = object.place, tile = tileAt(lowest)] { place(tile); });
    });
  }

  void addPicture() {
    box->setContentSize(boxSize);
    if (const auto plate = CCLoadSprite::createSprite("technology_11.png")) {
      plate->setScaleX(3);
      plate->setScaleY(4);
      plate->setPosition(boxSize.width / 2, 0);
      box->addChild(plate, -1);
    }
    const auto picture = object.createPicture ? object.createPicture() : nullptr;
    if (!picture) return;
    picture->setScale(1.4);
    picture->setPosition(lowestTile);
    box->addChild(picture);
  }

  /// At the edge of the screen the map moves instead: step by step below a finger, and all the way at the beginning.
  void keepInView(bool isSlow) {
    constexpr double margin = 140;
    const Size screen = engine().getScreenSize();
    const Point at = box->getPosition();
    // If the range is empty because the screen is too small, the lower bound wins; std::clamp
    // would be undefined there.
    const auto within = [](double value, double low, double high) { return std::max(low, std::min(value, high)); };
    const Point inside{within(at.x, 0, screen.width / scale - boxSize.width),
                       within(at.y, margin + DOWN_HEIGHT, screen.height / scale - boxSize.height - margin)};
    if (inside == at) return markTiles();
    box->setPosition(inside);
    // Points from the wanted place back to the allowed one, so the map slides against the drag and
    // shows what lies beyond the edge.
    Point way = (inside - at) * scale;
    if (!isSlow) {
      // The tiles below the box are known only once the map has come to rest, so marking waits for
      // the end of the move; whileAlive covers a view that closes before.
      map->runAction(sequence({moveBy(0.2, way), callFunc(whileAlive([this] { markTiles(); }))}));
      return;
    }
    constexpr double longestStep = 15;
    // Shortens long ways and leaves short ones alone: a way of -60 becomes -15, one of -10 stays.
    // The length is not zero, since equal points returned above.
    way = way * std::min(1.0, longestStep / std::hypot(way.x, way.y));
    map->setPosition(map->getPosition() + way);
    markTiles();
  }

  void markTiles() {
    marks->removeAllChildren();
    // The reverse of onScreen: from the ground over the world into the map.
    const Point middle = map->convertToNodeSpace(ground->convertToWorldSpace(box->getPosition() + lowestTile));
    lowest = toTilePoint(world().call("getTilePointByViewPoint", toValue(middle)));
    bool isFree = true;
    // markTile stands first, because the other order would stop marking after the first tile that
    // is taken.
    for (const TilePoint step : footprint) isFree = markTile(lowest + step) && isFree;
    confirm->setEnabled(isFree);
  }

  bool markTile(TilePoint tile) {
    const bool isFree = world().call("isCanRelocationTile", toValue(tile)).flag();
    const auto mark = CCLoadSprite::createSprite(isFree ? "green_block.png" : "red_block.png");
    if (!mark) return isFree;
    marks->addChild(mark);
    mark->setPosition(onScreen(viewPoint(tile)));
    // The marks inherit the ground's scale, so it is divided out and the map's put in: at map
    // scale 1.5 and scale 1 this gives 1.425.
    mark->setScale(0.95 * map->getScale() / scale);
    mark->setOpacity(200);
    mark->runAction(repeatForever(sequence({fadeTo(1, 50), fadeTo(1, 200)})));
    return isFree;
  }

  const MapObject object;
  Ref<Node> map;
  double scale = 1;  ///< of all that is shown
  // These three depend on their order: marks and box are children of the ground, and the marks are
  // added first, so they lie below the box.
  Ref<Node> ground = add(make<Node>());
  Ref<Node> marks = ground->add(make<Node>());
  Ref<Node> box = ground->add(make<Node>());
  Ref<ControlButton> confirm;
  TilePoint lowest;

  Point touchStart;
  Point boxStart;
  bool isDragged = false;
};

}  // namespace

void openPlaceItemView(const MapObject& object) { openWindow(make<WorldPlaceItemView>(object)); }

}  // namespace kingdom
