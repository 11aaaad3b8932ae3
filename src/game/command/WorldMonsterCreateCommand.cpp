/*
 * Asks the server to place a boss on a tile for one item. Once it is granted, one such item is
 * taken off the local count, the item screens are told and the map is refreshed.
 */
#include "game/command/WorldMonsterCreateCommand.h"

#include <algorithm>

#include "CommonLib/externPlus.h"
#include "game/world/tiles.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/items.h"

namespace kingdom {

WorldMonsterCreateCommand::WorldMonsterCreateCommand(std::int64_t tile, const std::string& itemId)
    : LuaCommandBase("create.boss"), tile(tile), itemId(itemId) {
  putParam("num", 1);
  putParam("pointIndex", tile);
  const Value item = toolRecord(itemId);
  // An item without a record leaves "uuid" out, but the request can still be sent.
  if (item) putParam("uuid", item.getProperty("uuid").text());
}

void WorldMonsterCreateCommand::succeeded(const Value&) {
  // Counted down here, as the reply isn't read; the count stops at 0.
  if (const auto item = getToolInfo(itemId)) setItemCount(itemId, std::max<std::int64_t>(item->count - 1, 0));
  CCSafeNotificationCenter::postNotification(MSG_REFREASH_TOOL_DATA, wholeNumber(itemId));
  hint(getLang("164447"));
  refreshMap();
}

void WorldMonsterCreateCommand::showError(const std::string& code) {
  // Of the codes, this one alone gets the tile's position put into its text.
  constexpr const char* hasOneAlready = "152231";
  flyText(code == hasOneAlready ? getLang(code, pointOf(tile).text()) : getLang(code));
}

}  // namespace kingdom
