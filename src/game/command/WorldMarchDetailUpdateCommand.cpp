/*
 * Asks about one march by its uuid and spreads the answer.
 */
#include "game/command/WorldMarchDetailUpdateCommand.h"

#include "CommonLib/externPlus.h"

namespace kingdom {

WorldMarchDetailUpdateCommand::WorldMarchDetailUpdateCommand(const std::string& uuid,
                                                             std::function<void(const Value& march)> told)
    : LuaCommandBase("world.get.march"), told(std::move(told)) {
  putParam("uuid", uuid);
}

void WorldMarchDetailUpdateCommand::succeeded(const Value& params) {
  CCSafeNotificationCenter::postNotification(GET_MARCH_DETAIL_UPDATE_COMMAND, params);
  // Comes after the news, and is checked because `told` is empty by default and calling it would
  // throw.
  if (told) told(params);
}

}  // namespace kingdom
