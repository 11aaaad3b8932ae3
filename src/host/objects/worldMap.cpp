/*
 * Makes the map's node on first need and afterwards finds it by its name in the scene, as it does
 * with the layers inside it, so that no pointer to them has to be kept.
 */
#include "host/objects/worldMap.h"

#include "engine/Engine.h"

namespace kingdom {

// Tile (3, 1) lies at (256, -256).
Point onWorldMap(double x, double y) { return {(x - y) * 128, (x + y) * -64}; }

void centreWorldMap(Node& map, const Value& tilePoint) {
  const Size screen = engine().getScreenSize();
  map.setPosition(Point{screen.width / 2, screen.height / 2} -
                  onWorldMap(tilePoint[0].number(), tilePoint[1].number()));
}

Ref<Node> worldMap(const Value& home) {
  constexpr const char* name = "worldMap";
  // Home counts only when the node is made; a later call doesn't move the map.
  if (const auto shown = engine().scene().find(name)) return shown;
  const auto map = engine().scene().add(make<Node>(), -10);
  map->setName(name);
  centreWorldMap(*map, home);
  return map;
}

Ref<Node> worldLayer(const Value& home, const std::string& name) {
  const auto map = worldMap(home);
  if (const auto layer = map->find(name)) return layer;
  const auto layer = map->add(make<Node>());
  layer->setName(name);
  return layer;
}

namespace {
WeakRef<Node> tilePopup;
}

void showTilePopup(const Ref<Node>& popup) {
  // The former popup must go before the reference to it is overwritten.
  closeTilePopup();
  tilePopup = popup;
  engine().scene().addChild(popup);
}

void closeTilePopup() {
  if (const auto popup = tilePopup.lock()) popup->removeFromParent();
}

}  // namespace kingdom
