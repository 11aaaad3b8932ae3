#pragma once

#include <string>
#include <vector>

#include "game/world/tiles.h"

namespace kingdom {

/// How many tiles wide the server says that a building is.
double tilesWide(const WorldTile& tile);

/// A building on the world map, with its pictures and its name:
///
///     TileFigure figure(tile);
///     if (!figure) return {};
///     figure.addPicture("tower.png", 2, -64);
///     figure.addName("#12Tower", -65);
///     return figure.nodes;
struct TileFigure {
  /// On a layer of the map. There is none while the game has no place for it.
  explicit TileFigure(const WorldTile& tile, const char* layer = "getCityBatchNode");
  explicit operator bool() const { return !nodes.empty(); }

  /// As wide as so many tiles, around the tile's middle. Its lower edge stands so far above that.
  void addPicture(const std::string& picture, double tiles, double bottom);
  /// Around a point beside the tile's middle, in its own size unless told.
  void addMark(const std::string& picture, Point at, double scale = 1);
  /// On a ground of its own, so far above the tile's middle. Nothing while the map shows no names.
  void addName(const std::string& name, double above);

  std::vector<Ref<Node>> nodes;  ///< that the game takes away with the tile; the first holds the pictures

 private:
  Point place;
  int order;
};

}  // namespace kingdom
