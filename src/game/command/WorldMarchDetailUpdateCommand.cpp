#include "game/command/WorldMarchDetailUpdateCommand.h"

#include "CommonLib/externPlus.h"

namespace kingdom {

WorldMarchDetailUpdateCommand::WorldMarchDetailUpdateCommand(const std::string& uuid)
    : LuaCommandBase("world.get.march") {
  putParam("uuid", uuid);
}

void WorldMarchDetailUpdateCommand::succeeded(const Value& params) {
  CCSafeNotificationCenter::postNotification(GET_MARCH_DETAIL_UPDATE_COMMAND, params);
}

}  // namespace kingdom
