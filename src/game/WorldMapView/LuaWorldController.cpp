/*
 * Keeps one object to be placed until the game reports the map ready, then opens the view for
 * choosing its place.
 */
#include "game/WorldMapView/LuaWorldController.h"

#include "CommonLib/Singleton.h"
#include "CommonLib/hostEvents.h"
#include "game/WorldMapView/WorldPlaceItemView.h"
#include "game/world/tiles.h"
#include "screen/game.h"

namespace kingdom {

namespace {

/// What waits until the game has the map ready.
struct Pending : Singleton<Pending> {
  MapObject object;
};

const HostEvent ready{"onWorldControllerEvent", [](Value&, const std::string& newKey) {
                        // Asking exists() first avoids creating an empty object when nothing was
                        // ever set.
                        if (newKey == "startPlaceData" && Pending::exists())
                          openPlaceItemView(Pending::getInstance().object);
                      }};

}  // namespace

void LuaWorldController::setPlaceData(MapObject object) {
  // Stored before the move, because the ready event reads it.
  Pending::getInstance().object = std::move(object);
  const Value world = host("WorldController").call("getInstance");
  world.setProperty("beHasPlaceData", true);
  // Asked before goToTile(), which may change the answer.
  const bool isOnMap = isInWorld();
  if (!isOnMap) world.setProperty("addMonsterPoint", -1);
  goToTile(homeTile());
  if (isOnMap) refreshMap();
}

}  // namespace kingdom
