/*
 * Takes the player to the tile that the server has named: moves the map there, counts the search,
 * opens the tile's panel and posts the news.
 */
#include "game/command/QZFindResTileCmd.h"

#include "CommonLib/externPlus.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/world/tiles.h"
#include "screen/game.h"

namespace kingdom {

void QZFindResTileCmd::succeeded(const Value& params) {
  if (!params.has("x") || !params.has("y")) return;
  const TilePoint point{static_cast<int>(params["x"].integer()), static_cast<int>(params["y"].integer())};
  // A -1 in either coordinate ends in a hint, before any search is counted.
  if (point.x == -1 || point.y == -1) return hint(getLang("113229"));
  const Value map = mapView();
  if (!map) return;
  map.call("gotoTilePoint", toValue(point), GlobalDataCtr::getCurServerId());
  const Value world = host("WorldController").call("getInstance");
  world.setProperty("resSearchCount", world.getProperty("resSearchCount").integer() + 1);
  map.call("openTilePanel", tileAt(point));
  CCSafeNotificationCenter::postNotification(tileFoundNews, params);
}

}  // namespace kingdom
