// Where players gather on the neutral land: how it looks on the world map, and what they can do there.

#include "CommonLib/externPlus.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "game/NeutralLand/resourcePoint.h"
#include "game/world/marches.h"
#include "game/world/tileButtons.h"
#include "game/world/tileDrawing.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/items.h"
#include "screen/loadPack.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

// Anything that is neither items nor a known resource gets the wood picture: other kinds are
// treated as wood, and unknown numbers end in the default.
const char* pictureOf(const ResourcePoint& point) {
  if (point.kind == ResourcePoint::Items) return "goodsResBg.png";
  switch (point.kind == ResourcePoint::Resource ? wholeNumber(point.goods) : WorldResourceType::Wood) {
    case WorldResourceType::Stone: return "world_stone.png";
    case WorldResourceType::Iron: return "world_iron.png";
    case WorldResourceType::Food: return "world_food.png";
    case WorldResourceType::Gold: return "world_gold.png";
    default: return "world_wood.png";
  }
}

/// The item that can be gathered, and its glitter.
void addItems(TileFigure& figure, const WorldTile& tile, const std::string& item, const Value& map) {
  const Picture picture = itemPicture(item);
  if (const auto icon = CCLoadSprite::createSprite(picture.name, int{picture.kind})) {
    icon->setScale(0.7);
    icon->setPosition(-10, 50);
    // A child of the tile's first picture, so addPicture() must have run before. It also goes away
    // with that picture and needs no place of its own in `nodes`.
    figure.nodes.front()->addChild(icon);
  }
  // The four particle effects differ in the number at the end of their names, 0 to 3. One that
  // can't be created is skipped without stopping the rest.
  for (int i = 0; i < 4; ++i) {
    const auto glitter =
        host("ParticleController").call("createParticle", "PVPmineral_" + std::to_string(i)).object<Node>();
    if (!glitter) continue;
    constexpr int order = 200;
    // The glitter belongs to the map's batch, not to the picture, so it is placed from the tile's
    // position and listed in `nodes` by itself.
    map.call("addParticleToBatch", glitter, order, tile.index);
    glitter->setPosition(*tile.position + Point{-10, 30});
    figure.nodes.push_back(glitter);
  }
}

// Gives back the nodes that make up the tile; none if its data holds no resource point or the
// figure can't be made.
std::vector<Ref<Node>> drawPoint(const WorldTile& tile) {
  loadPack("goods");
  const auto point = findResourcePoint(tile.data);
  if (!point) return {};
  TileFigure figure(tile);
  if (!figure) return {};
  const Value map = mapView();
  figure.addPicture(pictureOf(*point), tilesWide(tile), -tileSize.height / 2);
  if (point->kind == ResourcePoint::Items) addItems(figure, tile, point->goods, map);
  map.call("addBatchItem", 1, tile.index);
  const auto level = host("CCLabelBatch").call("create", point->level, map.call("getLabelNode")).object<Node>();
  if (level) {
    level->setScale(0.48);
    // Only a real Label can be skewed; other nodes that the host may return are shown upright.
    if (const auto text = std::dynamic_pointer_cast<Label>(level)) text->setSkew({0, 22.5});
    level->setPosition(*tile.position + Point{30, -30});
    figure.nodes.push_back(level);
  }
  return figure.nodes;
}

// The choice depends on who is at the tile, in this order: the player's own march, nobody, an
// ally, anybody else. The own march has to be tested first, for its window differs from the one
// that the others share.
std::vector<TileButton> buttonsOf(std::int64_t tile) {
  const auto open = [tile](const char* window) {
    return TileButton{"115331", TileIcon::Information, [=] { openWindow(window, {{"index", tile}}); }};
  };
  if (!ownMarchAt(tile).empty()) return {open("game.NeutralLand.NeutralResourceDetailView"), goHomeButton(tile)};
  const TileButton information = open("game.NeutralLand.NeutralResourcePopView");
  const auto holder = findMarch(tile, MarchState::AtTheTile);
  // Nobody gathers here: the player may occupy the place, if mayMarchTo() agrees when he taps.
  if (!holder) {
    return {information, {"108720", TileIcon::Occupy, [tile] {
                            if (mayMarchTo(tile)) deployMarch(tile);
                          }}};
  }
  if (holder->owner == MarchOwner::Alliance) return {information};
  // Somebody outside the alliance holds it, so the march is deployed only by way of the warning
  // about protection.
  return {information, {"108723", TileIcon::March, [tile] { afterProtectWarning([tile] { deployMarch(tile); }); }}};
}

// The buttons are worked out once, when the popup opens; a march that arrives later doesn't change
// them.
Ref<Node> openPoint(const WorldTile& tile) {
  const auto popup = make<TilePopup>(tile.index);
  if (!popup->init()) return nullptr;
  popup->show();
  popup->setButtons(buttonsOf(tile.index));
  return popup;
}

std::string nameOf(const WorldTile& tile) {
  const auto point = findResourcePoint(tile.data);
  return point ? point->title() : "";
}

// Ties the three functions to the tile type, so the map finds them without knowing this code.
const RegisterTile point{WorldCityType::NeutralLand_Resource, {.open = openPoint, .draw = drawPoint, .name = nameOf}};

}  // namespace

}  // namespace kingdom
