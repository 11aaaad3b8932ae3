/*
 * Keeps a registry of what the layer does for a kind of tile and answers the game's hooks from it.
 * `RegisterTile` objects fill the registry; later a hook hands in an index, `answerFor` turns the
 * game's record into a `WorldTile` and passes it with the matching feature to `open`, `draw` or
 * `nameOf`. The remaining functions translate between the game's values and the layer's types, and
 * ask the game anew at each call.
 */
#include "game/world/tiles.h"

#include <map>

#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "CommonLib/print.h"
#include "screen/game.h"

namespace kingdom {

namespace {

// A static inside a function is made at its first use, so constants in other files can register
// whatever the order in which the files are initialised.
std::map<WorldCityType, TileFeature>& features() {
  static std::map<WorldCityType, TileFeature> all;
  return all;
}

// Moves one part of a feature into the registry. A part that was left out changes nothing, so it
// cannot wipe what another file has brought; a second one for the same kind throws.
template <class F>
void take(F& known, F& added, WorldCityType kind) {
  if (!added) return;
  if (known) throw Error("tiles of kind " + std::to_string(static_cast<int>(kind)) + " are registered twice");
  known = std::move(added);
}

/// The tile that the game asks about, when the layer knows its kind. `hook` names the question in the log.
template <class Answer>
Value answerFor(const char* hook, const Value& index, Answer answer) {
  const auto tile = findTile(index.integer());
  if (!tile) {
    MyPrint(std::string("worldMapViewForLua:") + hook + " fail for cityInfo is nil");
    return {};
  }
  // A kind that nobody registered gives an empty answer without a line in the log, unlike a tile
  // that the game does not know.
  const auto feature = features().find(tile->kind);
  return feature == features().end() ? Value() : answer(feature->second, *tile);
}

Value open(const TileFeature& feature, const WorldTile& tile) { return feature.open ? feature.open(tile) : nullptr; }

Value draw(const TileFeature& feature, const WorldTile& tile) {
  if (!feature.draw || !mapView()) return {};
  // Stays empty when the feature gives back no nodes.
  Value nodes;
  for (const auto& node : feature.draw(tile)) nodes.add(node);
  return nodes;
}

Value nameOf(const TileFeature& feature, const WorldTile& tile) {
  const std::string name = feature.name ? feature.name(tile) : "";
  return name.empty() ? Value() : Value(name);
}

const HostFunction hooks[] = {
    {"createLuaTile", [](const Value& index) { return answerFor("createLuaTile", index, open); }},
    {"addLuaWorldUnderNode", [](const Value& index) { return answerFor("createLuaTile", index, draw); }},
    {"getFavoriteTileName",
     [](const Value& param) { return answerFor("getFavoriteTileName", param["cityIndex"], nameOf); }},
};

/// The kinds that the layer draws itself come with a kind of their own beside the game's.
WorldCityType kindOf(const Value& city) {
  const auto kind = static_cast<WorldCityType>(city.getProperty("cityType").integer());
  return kind == WorldCityType::LuaNewTile ? static_cast<WorldCityType>(city.getProperty("luaType").integer()) : kind;
}

}  // namespace

TilePoint pointOf(std::int64_t tile) { return toTilePoint(host("WorldController").call("getPointByIndex", tile)); }

std::int64_t tileAt(TilePoint point) {
  return host("WorldController").call("getIndexByPoint", toValue(point)).integer();
}

Value toValue(TilePoint point) { return Value::list({point.x, point.y}); }
Value toValue(Point point) { return Value::list({point.x, point.y}); }
TilePoint toTilePoint(const Value& value) {
  return {static_cast<int>(value[0].integer()), static_cast<int>(value[1].integer())};
}
Point toPoint(const Value& value) { return {value[0].number(), value[1].number()}; }

WorldTile readTile(const Value& city) {
  WorldTile tile{.index = city.getProperty("cityIndex").integer(),
                 .kind = kindOf(city),
                 .server = city.getProperty("tileServerId").integer(),
                 .data = city.call("getLuaData")};
  // Some kinds come as a table only.
  if (!tile.data) tile.data = city.call("getLuaMap");
  const Value position = city.call("GetPositionInMap");
  // Anything but two numbers leaves the position unset, and a `TileFigure` for such a tile then
  // draws nothing.
  if (position.size() == 2) tile.position = toPoint(position);
  return tile;
}

std::optional<WorldTile> findTile(std::int64_t tile) {
  const Value city = host("WorldController").call("getCityInfoByIndex", tile);
  return city ? std::optional(readTile(city)) : std::nullopt;
}

std::int64_t homeTile() {
  auto& world = host("WorldController");
  // `selfPoint` is already in the game's own form, so it goes back without passing through
  // `TilePoint`.
  return world.call("getIndexByPoint", world.call("getInstance").getProperty("selfPoint")).integer();
}

std::int64_t homeServer() { return serverFoughtFor().value_or(playerRecord().getProperty("selfServerId").integer()); }

std::optional<std::int64_t> serverFoughtFor() {
  const Value server = playerRecord().getProperty("crossFightSrcServerId");
  // Both a missing value and -1 mean that there is no such war: 7 gives 7, -1 gives nothing.
  return server && server.integer() != -1 ? std::optional(server.integer()) : std::nullopt;
}

Relation relationTo(const std::string& ownerUid, const std::string& allianceId) {
  const Value player = playerRecord();
  if (!player) return Relation::Stranger;
  // Tested before the alliance, since the owner of a tile would otherwise count as his own ally.
  if (player.getProperty("uid").text() == ownerUid) return Relation::Owner;
  const bool isAlly = !allianceId.empty() && player.call("getAllianceId").text() == allianceId;
  return isAlly ? Relation::Ally : Relation::Stranger;
}

void refreshTile(std::int64_t tile) { CCSafeNotificationCenter::postNotification("MSG_MAP_UPDATE_SINGLE", tile); }

void refreshMap() { CCSafeNotificationCenter::postNotification("MSG_MAP_UPDATE"); }

RegisterTile::RegisterTile(WorldCityType kind, TileFeature feature) {
  // The first registration of a kind creates an empty entry, and later ones add to it: `.open`
  // from one file and `.name` from another end up in the same feature.
  TileFeature& known = features()[kind];
  take(known.open, feature.open, kind);
  take(known.draw, feature.draw, kind);
  take(known.name, feature.name, kind);
}

}  // namespace kingdom
