/*
 * Asks about one tile by index and server, and passes the answer on.
 */
#include "game/command/WorldDetailCommand.h"

#include "CommonLib/externPlus.h"

namespace kingdom {

WorldDetailCommand::WorldDetailCommand(const WorldTile& tile) : LuaCommandBase("world.get.detail") {
  putParam("point", tile.index);
  putParam("serverId", tile.server);
}

void WorldDetailCommand::succeeded(const Value& params) {
  // The asker, if any, hears before the screens do.
  if (answered) answered(params);
  CCSafeNotificationCenter::postNotification(GET_WORLD_DETAIL_CMD_BACK, params);
}

}  // namespace kingdom
