#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "engine/Node.h"
#include "game/utility/gameConst.h"

/// Tiles of the world map. The game numbers them; players know them by their coordinates.
namespace kingdom {

/// How large the diamond of a tile is on the map.
inline constexpr Size tileSize{256, 128};
/// How many tiles the world has along each axis.
inline constexpr int worldSide = 1201;

struct TilePoint {
  int x = 0;
  int y = 0;

  std::string text() const { return "(" + std::to_string(x) + ", " + std::to_string(y) + ")"; }
  friend TilePoint operator+(TilePoint a, TilePoint b) { return {a.x + b.x, a.y + b.y}; }
  friend bool operator==(TilePoint a, TilePoint b) = default;
};
TilePoint pointOf(std::int64_t tile);
std::int64_t tileAt(TilePoint point);

/// Points cross the border to the game as a list of x and y.
Value toValue(TilePoint point);
Value toValue(Point point);
TilePoint toTilePoint(const Value& value);
Point toPoint(const Value& value);

/// What the game knows of a tile at this moment.
struct WorldTile {
  std::int64_t index = 0;
  WorldCityType kind = WorldCityType::None;
  std::int64_t server = 0;
  Value data;                     ///< what the server tells of the thing that stands there; nothing when it is unknown
  std::optional<Point> position;  ///< of its middle on the map's layers
};
std::optional<WorldTile> findTile(std::int64_t tile);
/// From the game's own record.
WorldTile readTile(const Value& city);
/// Where the player's own city stands.
std::int64_t homeTile();
/// The server that the player belongs to, also during a war on another one.
std::int64_t homeServer();
/// The same while the player is on another server for a war; nothing at home.
std::optional<std::int64_t> serverFoughtFor();

/// Who the player is to the owner of a tile. Two players without an alliance are strangers.
enum class Relation { Owner, Ally, Stranger };
Relation relationTo(const std::string& ownerUid, const std::string& allianceId);

/// Lets the game bring its record of a tile up to date.
void refreshTile(std::int64_t tile);
/// The same for all that is on the screen.
void refreshMap();

/// What the layer does for one kind of tile when the game asks. All of it may be left out.
struct TileFeature {
  /// Opens the popup of a tile that the player has tapped; null when there is none.
  std::function<Ref<Node>(const WorldTile& tile)> open;
  /// Draws what stands there onto the layers of the world map, and gives back the nodes that the game takes away later.
  std::function<std::vector<Ref<Node>>(const WorldTile& tile)> draw;
  /// What a bookmark of it is called; "" for no name of its own.
  std::function<std::string(const WorldTile& tile)> name;
};

/// Brings the features of a kind; several files may each bring a part:
///
///     const RegisterTile tile{WorldCityType::Protector, {.open = openProtectorTile, .name = protectorName}};
struct RegisterTile {
  RegisterTile(WorldCityType kind, TileFeature feature);
};

}  // namespace kingdom
