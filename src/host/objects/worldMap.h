#pragma once

#include "engine/Node.h"

/// The sample game's world map.
namespace kingdom {

/// The tiles are numbered row by row, so many in each.
inline constexpr std::int64_t worldWidth = 1201;

/// The middle of a tile on the map. The next one in x lies half a tile to the right and below, the next one in y to the
/// left and below.
Point onWorldMap(double x, double y);
/// The node that moves when the player scrolls. It is made when it is first needed, with home in the middle.
Ref<Node> worldMap(const Value& home);
/// A layer that moves with it.
Ref<Node> worldLayer(const Value& home, const std::string& name);
/// Brings a tile to the middle of the screen.
void centreWorldMap(Node& map, const Value& tilePoint);
/// The popup of a tile goes when another one opens and when the player leaves the map.
void showTilePopup(const Ref<Node>& popup);
void closeTilePopup();

}  // namespace kingdom
