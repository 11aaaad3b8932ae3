// How protectors look on the world map.

#include "CommonLib/hostEvents.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "game/protector/ProtectorController.h"
#include "game/world/rangeBorder.h"
#include "game/world/tiles.h"
#include "screen/game.h"

namespace kingdom {

namespace {

/// Drawn in one go, since it may have many pieces.
Ref<Node> createProtectorRange(std::int64_t range) {
  const auto border = make<BatchNode>();
  addRangeBorder(*border, "ArrowTower_blue.png", range);
  return border;
}

/// The game places it while a player looks for a tile for the protector.
const HostEvent border{"on_createDefensorBounder", [](Value& data, const std::string&) {
                         // The answer goes back through the event's own data, as "rangeNode"; data
                         // without a range is left untouched.
                         if (data.has("range")) data.set("rangeNode", createProtectorRange(data["range"].integer()));
                       }};

BatchTagType figureOf(const Value& data) {
  // Death only counts during a fight: without "fight" the figure breathes, even if "dead" is set.
  if (!data["fight"].flag()) return BatchTagType::MonsterBreath;
  return data["dead"].flag() ? BatchTagType::MonsterDead : BatchTagType::MonsterAttack;
}

Ref<Node> writeName(const std::string& name, Point at) {
  const auto label = make<Label>(name, 17);
  // Anchored at the middle of its left edge, so names of different lengths start at the same
  // place.
  label->setAnchorPoint({0, 0.5});
  label->setPosition(at);
  return label;
}

std::vector<Ref<Node>> drawProtector(const WorldTile& tile) {
  const auto protector = findProtector(tile.data["di"].text());
  // Checked before the first call to the map, so a tile without a position gets no part of the
  // figure either.
  if (!protector || !protector->monster || !tile.position) return {};
  const Value map = mapView();
  const auto drawFigure = [&](BatchTagType part, auto&&... more) {
    // These parts are handed to the map under the tile's index and are not among the nodes that
    // are returned.
    map.call("addBatchItem", static_cast<int>(part), tile.index, more...);
  };
  drawFigure(figureOf(tile.data), protector->monster->id);
  drawFigure(BatchTagType::Shadow);
  drawFigure(BatchTagType::MonsterProBG1);

  const Point at = *tile.position;
  std::vector<Ref<Node>> nodes;
  const Value digits =
      host("CCLabelBatch").call("create", std::to_string(protector->monster->level), map.call("getLabelNode"));
  // Level, names and range are each left out on their own if the map gives no node for them.
  if (const auto level = digits.object<Node>()) {
    level->setScale(0.8);
    // For a tile at (1000, 500) the level stands at (955, 445), the monster's name at (980, 445)
    // and the owner's at (980, 425).
    level->setPosition(at + Point{-45, -55});
    nodes.push_back(level);
  }
  const auto names = map.call("getUnBatchLabelNode").object<Node>();
  if (names) {
    nodes.push_back(names->add(writeName(protector->monster->name, at + Point{-20, -55})));
    nodes.push_back(names->add(writeName(tile.data["n"].text(), at + Point{-20, -75})));
  }
  const auto ground = map.call("getCityBatchNode").object<Node>();
  // Only the owner sees the range, so the second argument can stay empty. The order of -1 puts the
  // border behind children of the ground node with a higher order.
  if (ground && relationTo(tile.data["uid"].text(), {}) == Relation::Owner) {
    const auto range = ground->add(createProtectorRange(protector->range), -1);
    range->setPosition(at);
    nodes.push_back(range);
  }
  return nodes;
}

const RegisterTile tile{WorldCityType::Protector, {.draw = drawProtector, .name = [](const WorldTile& tile) {
                                                     const auto protector = findProtector(tile.data["di"].text());
                                                     // An id that is not found gives an empty name.
                                                     return protector ? protector->name : "";
                                                   }}};

}  // namespace

}  // namespace kingdom
