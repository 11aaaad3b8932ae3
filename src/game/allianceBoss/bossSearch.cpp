/*
 * Brings the map to a boss that is alive, or to a place where a new one can be put. The search
 * hands the boss id and the start tile to the WorldController as properties before it moves the
 * map.
 */
#include "game/allianceBoss/bossSearch.h"

#include "game/allianceBoss/AllianceBossController.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/world/tiles.h"
#include "host/Host.h"
#include "screen/game.h"

namespace kingdom {

namespace {

/// The player's city or, in the own kingdom, the place that the player looks at.
TilePoint firstPlace() {
  const Value world = host("WorldController").call("getInstance");
  const TilePoint home = toTilePoint(world.getProperty("selfPoint"));
  const Value player = playerRecord();
  // Typed or shown coordinates count only while the player is in the own kingdom; elsewhere the
  // search starts at the home point.
  if (player.getProperty("selfServerId") != player.getProperty("currentServerId")) return home;
  const Value shown = host("UIComponent").call("getInstance");
  const auto coordinate = [&](const char* typed, const char* onScreen) {
    const auto value = world.getProperty(typed).integer();
    // A typed value of -1 means none, and each axis falls back to the screen's coordinate by
    // itself.
    return static_cast<int>(value != -1 ? value : shown.call(onScreen).integer());
  };
  return {coordinate("lastInputX", "getXCoord"), coordinate("lastInputY", "getYCoord")};
}

}  // namespace

void goToSummonedBoss() {
  const auto& boss = AllianceBossController::bosses().alive;
  if (boss) goToTile(boss->tile);
}

void searchPlaceForBoss(const std::string& bossId) {
  const Value world = host("WorldController").call("getInstance");
  world.setProperty("allianceBossPutId", bossId);
  if (isInWorld()) {
    const std::int64_t tile = tileAt(firstPlace());
    world.setProperty("addMonsterPoint", tile);
    goToTile(tile);
    refreshMap();
  } else {
    // Outside the world no tile is picked yet; -1 also overwrites one left from an earlier search.
    world.setProperty("addMonsterPoint", -1);
    goToTile(homeTile());
  }
}

}  // namespace kingdom
