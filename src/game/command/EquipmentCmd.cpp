/*
 * Sends the requests that compose suit stones and forge suit pieces. Composing only announces its
 * end, while forging books what was used up from the SuitForge kept in the command, because the
 * answer doesn't list it. That covers materials, stone and piece, together with the forge slots
 * they lay in.
 */
#include "game/command/EquipmentCmd.h"

#include <algorithm>

#include "CommonLib/externPlus.h"
#include "game/controller/EquipmentController.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/utility/gameConst.h"
#include "screen/items.h"

namespace kingdom {

namespace {

void useUp(const std::string& itemId, std::int64_t count) {
  // The count stops at 0: using up 5 of 3 leaves 0, not -2.
  setItemCount(itemId, std::max<std::int64_t>(itemCount(itemId) - count, 0));
}

/// The player may have chosen something else while the answer was on its way.
void emptySlot(ForgeSlots& slots, std::int64_t groupId, const std::string& used) {
  if (slots.at(groupId) == used) slots.empty(groupId);
}

}  // namespace

ComposeSuitStoneCmd::ComposeSuitStoneCmd(std::string stoneId, const std::string& stoneUuid, std::int64_t count)
    : LuaCommandBase("item.compose.suitequipment.store"), stoneId(std::move(stoneId)) {
  putParam("uuid", stoneUuid);
  putParam("num", count);
}

void ComposeSuitStoneCmd::succeeded(const Value&) {
  CCSafeNotificationCenter::postNotification("msg_end_compose_stone");
}

SuitEquipForgeStoneCmd::SuitEquipForgeStoneCmd(SuitForge forge)
    : LuaCommandBase("suit.create"), forge(std::move(forge)) {
  // The parameter has been moved from by now, so the values must come from the member of the same
  // name.
  putParam("groupId", this->forge.groupId);
  putParam("gold", this->forge.paysGold ? 1 : 0);
  // A missing stone is sent as "0", whereas a missing piece leaves its key out.
  putParam("material", this->forge.stoneUuid.empty() ? "0" : this->forge.stoneUuid);
  if (!this->forge.pieceUuid.empty()) putParam("sonEquipUUid", this->forge.pieceUuid);
}

void SuitEquipForgeStoneCmd::succeeded(const Value& params) {
  const Value base = host("EquipmentController").call("getBaseEquipmentInfoByGroupId", forge.groupId);
  if (!base) return;
  // "mateMap" gives for each material how many one piece takes.
  for (const auto& [itemId, count] : base.getProperty("mateMap").entries()) useUp(itemId, count.integer());
  if (params.has("queue")) host("QueueController").call("addQueueInfo", params["queue"]);
  if (params.has("resource")) host("GlobalData").call("getResourceInfo").call("setResourceData", params["resource"]);
  GlobalDataCtr::bookGold(params);

  auto& slots = EquipmentController::getInstance();
  // A stone is one of a counted item and goes by its item id; the piece below is a single object
  // and goes by its uuid.
  if (!forge.stoneUuid.empty()) useUp(forge.stoneId, 1);
  emptySlot(slots.stones, forge.groupId, forge.stoneId);
  if (!forge.pieceUuid.empty()) host("EquipmentController").call("deleteMyEquipment", forge.pieceUuid);
  emptySlot(slots.pieces, forge.groupId, forge.pieceUuid);

  // Posted last, so that listeners find the stock and the slots as they are after the forging.
  CCSafeNotificationCenter::postNotification(MSG_CITY_RESOURCES_UPDATE);
  CCSafeNotificationCenter::postNotification("group.equip.create.end", forge.groupId);
  CCSafeNotificationCenter::postNotification("showEquipTips");
}

}  // namespace kingdom
