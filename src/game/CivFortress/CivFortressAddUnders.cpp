// How fortresses look on the world map.

#include "CommonLib/externPlus.h"
#include "engine/Label.h"
#include "game/CivFortress/CivFortressController.h"
#include "game/world/tileDrawing.h"
#include "screen/icons.h"
#include "screen/names.h"

namespace kingdom {

namespace {

/// A line on a ground of its own.
Ref<Label> addPlate(Node& figure, double above, const std::string& text, Color color) {
  // Text and ground share this node, so moving it moves both. `addStock` relies on the label's
  // parent being the plate.
  const auto plate = figure.add(make<Node>());
  plate->setPosition(0, above);
  // Without its picture the line is still written, only with no ground behind it.
  if (const auto ground = CCLoadSprite::createSprite("frame_02png.png")) {
    ground->setScaleX(1.2);
    ground->setScaleY(0.8);
    plate->addChild(ground);
  }
  const auto label = plate->add(make<Label>(text, 20));
  label->setAnchorPoint({0.5, 0.5});
  label->setColor(color);
  return label;
}

void addBuildingSite(Node& figure) {
  const Value site = host("AAreaBuildCCB").call("create");
  const auto node = site.object<Node>();
  // The object comes from the host and may be missing; the fortress is then drawn without its
  // building site.
  if (!node) return;
  site.call("setCCBName", "WordBuild");
  node->setPosition(-20, 30);
  node->setScaleY(0.9);
  constexpr int tag = 952;
  figure.addChild(node, 0, tag);
}

/// Others see in red that nothing more can be taken.
void addStock(Node& figure, const CivFortress& fortress, bool isOwn) {
  const auto* level = CivFortressController::getInstance().findLevel(fortress.level);
  // A level that the configuration does not know has no ceiling to show, so the whole line is left
  // out.
  if (!level) return;
  // With a `plunder_number` of 3, a third robbery turns the line red for others. The owner sees it
  // green at any count.
  const bool isPlundered = !isOwn && fortress.beRobNum >= level->plunder_number;
  const auto label =
      addPlate(figure, 20, std::to_string(fortress.resourceNum) + "/" + std::to_string(level->storage_ceiling),
               isPlundered ? colors::red : colors::green);
  const auto crystal = label->getParent()->add(make<Node>());
  // The text is centred on the plate, so its left edge is half its width from the middle. At a
  // width of 80 the crystal stands at -20 - 40 = -60, clear of the text however long the numbers
  // are.
  crystal->setPosition(-20 - label->getContentSize().width / 2, 0);
  showIcon(*crystal, {{"jiejing001.png", 30}});
}

// Draws the fortress, its stock or building site, and its name plate on the nodes of the tile. It
// returns no nodes if the tile has no data or no figure can be made for it.
std::vector<Ref<Node>> drawFortress(const WorldTile& tile) {
  if (!tile.data) return {};
  const TileFigure figure(tile);
  if (!figure) return {};
  const CivFortress fortress = readFortress(tile.data);
  const FortressOwner owner = ownerOfTile(tile.index);
  const Relation relation = relationTo(fortress.uid, owner.allianceId);
  Node& place = *figure.nodes.front();
  place.add(getCivFortressFigure())->setScale(1.4);

  // The name is put together before its plate is made, as the plate takes the finished text. The
  // alliance's tag goes in front, and the note on building goes behind.
  std::string name = getLang("310033", owner.name);
  if (!owner.allianceId.empty()) name = allianceTag(owner.abbr, " ") + name;
  if (fortress.status == CivFortress::Building) {
    addBuildingSite(place);
    name += "(" + getLang("115305") + ")";
  } else {
    addStock(place, fortress, relation == Relation::Owner);
  }
  addPlate(place, -20, name, relation == Relation::Stranger ? Color{242, 237, 222} : Color{0, 253, 255});
  return figure.nodes;
}

const RegisterTile tile{WorldCityType::Civilization_castle, {.draw = drawFortress}};

}  // namespace

}  // namespace kingdom
