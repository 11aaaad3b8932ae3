/*
 * Puts a building on the map as one node on a layer, with pictures and marks as its children. The
 * constructor makes that node, the add methods hang sprites on it, and the caller hands `nodes`
 * over at the end.
 */
#include "game/world/tileDrawing.h"

#include "CommonLib/externPlus.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "screen/game.h"

namespace kingdom {

namespace {
Ref<Node> mapLayer(const char* name) { return mapView().call(name).object<Node>(); }
}  // namespace

double tilesWide(const WorldTile& tile) { return tile.data.has("grid") ? tile.data["grid"].number() : 1; }

// The game finds what belongs to a tile by its index, and draws by it what stands in front.
TileFigure::TileFigure(const WorldTile& tile, const char* layer)
    : place(tile.position.value_or(Point{})), order(static_cast<int>(tile.index)) {
  // Without a layer or a position the list stays empty and the figure tests false. The add methods
  // use `nodes.front()`, so that test has to come first.
  const auto ground = mapLayer(layer);
  if (!ground || !tile.position) return;
  nodes.push_back(ground->add(make<Node>(), order, order));
  nodes.front()->setPosition(place);
}

void TileFigure::addPicture(const std::string& picture, double tiles, double bottom) {
  const auto sprite = CCLoadSprite::createSprite(picture);
  if (!sprite) return;
  const double width = tiles * tileSize.width;
  const double own = sprite->getContentSize().width;
  // A picture 512 wide that is to cover one tile is scaled by 256 / 512 = 0.5.
  if (own > 0) sprite->setScale(width / own);
  sprite->setAnchorPoint({0, 0});
  sprite->setPosition(-width / 2, bottom);
  nodes.front()->addChild(sprite);
}

void TileFigure::addMark(const std::string& picture, Point at, double scale) {
  const auto sprite = CCLoadSprite::createSprite(picture);
  if (!sprite) return;
  sprite->setPosition(at);
  sprite->setScale(scale);
  nodes.front()->addChild(sprite);
}

void TileFigure::addName(const std::string& name, double above) {
  const auto names = mapLayer("getUnBatchLabelNode");
  if (!names) return;
  addMark("name_bg.png", {0, above});
  const auto label = names->add(make<Label>(name, 20), order);
  label->setColor({242, 237, 222});
  label->setAnchorPoint({0.5, 0.5});
  // The label hangs on a layer of the map and not on the figure's node, so the tile's place is
  // added to the offset.
  label->setPosition(place + Point{0, above});
  nodes.push_back(label);
}

}  // namespace kingdom
