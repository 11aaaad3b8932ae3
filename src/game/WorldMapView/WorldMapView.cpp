/*
 * Adds two things to cities on the host's world map: a button for merging servers below a throne,
 * and a short "+1" above a city. The button follows the host's events, added when a city is
 * created and removed when it is released. No pointer to it is kept; it is found again by a name
 * made from the tile's index. Everything is placed in layers that belong to the map, so nothing
 * happens while there is no map.
 */
#include "game/WorldMapView/WorldMapView.h"

#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "engine/Action.h"
#include "engine/Label.h"
#include "game/MergeServer/MergeServerManager.h"
#include "game/WorldMapView/goldButton.h"
#include "game/world/tiles.h"
#include "screen/game.h"
#include "screen/kingdomOffice.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

// Asks the map for a layer through the named getter, and gives null without a map, which callers
// have to check.
Ref<Node> layerOf(const char* getter) {
  const Value map = mapView();
  return map ? map.call(getter).object<Node>() : nullptr;
}
Ref<Node> labels() { return layerOf("getUnBatchLabelNode"); }

/// By which the button of a throne is found again.
std::string mergeButtonOf(const WorldTile& throne) { return "mergeServer_" + std::to_string(throne.index); }

void removeMergeButton(const WorldTile& throne) {
  const auto layer = labels();
  if (const auto button = layer ? layer->find(mergeButtonOf(throne)) : nullptr) button->removeFromParent();
}

/// Only the king may apply, though everybody sees the button.
void openMergeServer() {
  if (!KingdomOffice::isKing()) return hint(getLang("167074"));
  openPanel("game.MergeServer.MergeServerView");
}

/// Below the throne of the player's own kingdom, while servers may be merged.
void addMergeButton(const WorldTile& throne) {
  // Comes before the checks, so a throne that is created twice ends up with one button, and a
  // button whose conditions no longer hold disappears.
  removeMergeButton(throne);
  const auto layer = labels();
  // The position is optional and is read further down, so a tile without one has to stop here.
  if (!layer || !throne.position || throne.kind != WorldCityType::Throne || throne.server != homeServer()) return;
  if (!MergeServerManager::getInstance().isOpen()) return;
  const auto button = layer->add(createGoldButton(getLang("167051"), 22, {200, 70}));
  button->setName(mergeButtonOf(throne));
  button->setAnchorPoint({0.5, 0.5});
  button->setPosition(*throne.position - Point{0, 1.5 * tileSize.height + 150});
  button->addHandler(ControlEvent::TouchUpInside, [](Node&, ControlEvent) { openMergeServer(); });
}

const HostEvent created{"on_world_createCity", [](Value& city, const std::string&) {
                          if (city.isObject()) addMergeButton(readTile(city));
                        }};
const HostEvent released{"on_world_releaseCity", [](Value& city, const std::string&) {
                           if (city.isObject()) removeMergeButton(readTile(city));
                         }};

}  // namespace

// An unknown tile, or one without a position, is skipped silently.
void WorldMapView::addOverLapPlusLabel(std::int64_t tile) {
  const auto layer = layerOf("getOverLapNode");
  const auto city = layer ? findTile(tile) : std::nullopt;
  if (!city || !city->position) return;
  const auto label = layer->add(make<Label>("+1", 70), 100);
  label->setAnchorPoint({0.5, 0.5});
  label->setPosition(*city->position + Point{50, 25});
  // Grows, shrinks back and fades within 0.3 + 0.3 + 0.5 = 1.1, then removes itself, so nobody has
  // to keep the label.
  label->runAction(sequence({scaleTo(0.3, 1.3), scaleTo(0.3, 1), fadeOut(0.5), removeSelf()}));
}

}  // namespace kingdom
