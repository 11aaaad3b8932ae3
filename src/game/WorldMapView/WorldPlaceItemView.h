#pragma once

#include "game/WorldMapView/LuaWorldController.h"

namespace kingdom {

/// Lets the player move an object over the world map and put it where its tiles are free.
void openPlaceItemView(const MapObject& object);

}  // namespace kingdom
