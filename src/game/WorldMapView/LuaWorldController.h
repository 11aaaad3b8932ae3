#pragma once

#include <cstdint>
#include <functional>

#include "engine/Node.h"

namespace kingdom {

/// Something of two by two tiles that the player puts on the world map, such as a fortress.
struct MapObject {
  std::function<Ref<Node>()> createPicture;
  /// The player has chosen a place: its lowest tile. The others are those before it in x, in y and in both.
  std::function<void(std::int64_t tile)> place;
};

namespace LuaWorldController {

/// Takes the player to the own city on the world map, where the search for a place begins as soon as the game is ready.
void setPlaceData(MapObject object);

}  // namespace LuaWorldController

}  // namespace kingdom
