// How treasures of the resource battle look on the world map, and what bookmarks call them.

#include "CommonLib/externPlus.h"
#include "engine/Label.h"
#include "game/resBattleNew/NewResBattleData.h"
#include "game/world/tiles.h"
#include "screen/game.h"
#include "screen/icons.h"

namespace kingdom {

namespace {

// Adds the picture and the name to two different nodes of the map and returns what it has added.
// Without tile data, a position or either of those nodes, it draws nothing. A missing picture
// leaves out only itself; the name is still drawn.
std::vector<Ref<Node>> drawTreasure(const WorldTile& tile) {
  const Value map = mapView();
  const auto ground = map.call("getCityBatchNode").object<Node>();
  const auto names = map.call("getUnBatchLabelNode").object<Node>();
  if (!tile.data || !tile.position || !ground || !names) return {};
  std::vector<Ref<Node>> nodes;
  if (const auto picture = CCLoadSprite::createSprite("ziyuanzhan_02.png")) {
    picture->setPosition(*tile.position);
    nodes.push_back(ground->add(picture));
  }
  const Treasure treasure = findTreasure(tile.data["t1"].text());
  const auto name = names->add(make<Label>(treasure.name, 17));
  name->setAnchorPoint({0.5, 0.5});
  name->setColor(qualityColor(treasure.quality));
  // Centred 55 below the tile's position, which is where the picture sits.
  name->setPosition(*tile.position - Point{0, 55});
  nodes.push_back(name);
  return nodes;
}

// Gives this type of tile its looks and its name; what a tap does is registered separately, in
// NewResBattleTile.cpp.
const RegisterTile tile{WorldCityType::NewResourceBattle, {.draw = drawTreasure, .name = [](const WorldTile& tile) {
                                                             return findTreasure(tile.data["t1"].text()).name;
                                                           }}};

}  // namespace

}  // namespace kingdom
