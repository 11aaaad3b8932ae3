/*
 * Answers the game's forge screens from two sets of slots, stones and pieces, and sends the
 * commands that forge a suit's piece or compose stones. Handlers near the top read or clear the
 * slots; the forge event runs forgeSuit, which takes the group's stone from the same slots. One
 * weak reference holds forgeSuit back while its former command is unanswered. The drawing rules
 * are set anew from the login data, whereas the catalogue is read from the game's tables on first
 * use and then kept.
 */
#include "game/controller/EquipmentController.h"

#include <algorithm>

#include "CommonLib/Handler.h"
#include "CommonLib/global_func.h"
#include "CommonLib/hostEvents.h"
#include "game/city/buildQueues.h"
#include "game/city/buildings.h"
#include "game/command/EquipmentCmd.h"
#include "game/utility/gameConst.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/items.h"

namespace kingdom {

namespace {

// Fetched when a handler runs, so that the static objects below do not need the instance while
// they are built.
EquipmentController& forge() { return EquipmentController::getInstance(); }

const HostFunction configure{"EquipmentController.initConfigData",
                             [](const Value& login) { forge().initConfigData(login); }};

/// The game's suit detail begins and ends with empty slots.
void emptySlots(Value&, const std::string&) {
  forge().stones.clear();
  forge().pieces.clear();
}
const HostEvent suitDetailEntered{"on_suit_detailview_onenter", emptySlots};
const HostEvent suitDetailLeft{"on_suit_detailview_onexit", emptySlots};

const HostEvent stoneQuestion{"on_get_put_stone_id", [](Value& data, const std::string&) {
                                if (!data.has("groupId")) return;
                                data.set("itemId", wholeNumber(forge().stones.at(data["groupId"].integer())));
                              }};
const HostEvent pieceQuestion{"get_put_equip_id", [](Value& data, const std::string&) {
                                if (!data.isDictionary()) return;
                                data.set("uuid", forge().pieces.at(data["groupId"].integer()));
                              }};
// The piece to use up comes with the event, not from the slots, and a refusal by forgeSuit is not
// passed back.
const HostEvent suitForge{"on_forge_suit_equip_with_stone", [](Value& data, const std::string&) {
                            forge().forgeSuit(data["groupId"].integer(), data["uuid"].text());
                          }};

/// What commands call a stone; "" for one that the game does not know.
std::string uuidOf(const std::string& stoneId) {
  const auto stone = stoneId.empty() ? std::nullopt : getToolInfo(stoneId);
  return stone ? stone->uuid : "";
}

bool isWorkshopOpen() {
  return isCurrentViewIsSpecified("ToolCreateView") &&
         host("PopupViewController").call("getCurrentPopupView").call("isAniComplete").flag();
}

}  // namespace

void ForgeSlots::put(std::int64_t groupId, const std::string& id) {
  // Group 0 is no group, as in forgeSuit, and an empty id leaves the slot as it was instead of
  // clearing it.
  if (groupId != 0 && !id.empty()) held[groupId] = id;
}

std::string ForgeSlots::at(std::int64_t groupId) const {
  const auto slot = held.find(groupId);
  return slot == held.end() ? "" : slot->second;
}

std::int64_t ForgeSlots::count(const std::string& id) const {
  return std::ranges::count_if(held, [&](const auto& slot) { return slot.second == id; });
}

bool EquipmentController::forgeSuit(std::int64_t groupId, const std::string& pieceUuid) {
  if (groupId == 0 || !asked.expired() || !isFunOpenByKey("equipment_rate_new")) return false;
  auto& game = host("EquipmentController");
  if (game.call("getCurForgingGroupId").integer() != 0) return false;
  const Value base = game.call("getBaseEquipmentInfoByGroupId", groupId);
  // Too few materials refuse the forge, while too few resources only make the command pay with
  // gold.
  if (!base || !base.call("isMaterialCntOkToForge").flag()) return false;

  const std::string stone = stones.at(groupId);
  const auto command = make<SuitEquipForgeStoneCmd>(SuitForge{.groupId = groupId,
                                                              .paysGold = !base.call("isResourceCntOkToForge").flag(),
                                                              .stoneId = stone,
                                                              .stoneUuid = uuidOf(stone),
                                                              .pieceUuid = pieceUuid});
  command->ended = [] { forge().asked.reset(); };
  // Set before the send, so that an end reported during it clears this reference and is not
  // overwritten afterwards.
  asked = weakTo(*command);
  return command->send();
}

bool EquipmentController::composeStone(const std::string& stoneId, std::int64_t count) {
  const std::string uuid = uuidOf(stoneId);
  return !uuid.empty() && count > 0 && make<ComposeSuitStoneCmd>(stoneId, uuid, count)->send();
}

void EquipmentController::endCDCreateTool(const Value& queue) {
  if (!queue || !isTestPlatformAndServer("tool_create_ui")) return;
  // Records are keyed by one running number, the type's first plus the queue's own: 200 and 3 lead
  // to "203".
  const std::int64_t first = host("QueueController").call("getQID", queue["type"]).integer();
  const Value queues = sharedData().getProperty("allQueuesInfo");
  if (const Value record = queues[std::to_string(first + queue["qid"].integer())]) {
    record.setProperty("finishTime", 0);
    record.setProperty("startTime", 0);
  }
  // Posted once the times are zeroed, so that listeners find a finished queue.
  CCSafeNotificationCenter::postNotification(MSG_QUEUE_REMOVE);
  const std::string workshop = std::to_string(highestBuilding(FUN_BUILD_WORKSHOP));
  // The text joins the building's number and whether the workshop is open, such as "12;1".
  CCSafeNotificationCenter::postNotification(MSG_QUICK_TROOPS, workshop + (isWorkshopOpen() ? ";1" : ";0"));
}

std::vector<std::string> EquipmentController::ownedPieces(const std::string& equipId, std::optional<bool> worn) {
  std::vector<std::string> uuids;
  const std::int64_t wanted = wholeNumber(equipId);
  // The handler refers to locals of this function, so the pieces have to be visited before the
  // call below returns.
  const Handler each{[&](const Value& piece) {
    if (piece.call("getEquipId").integer() != wanted) return;
    if (!worn || piece.call("getBeOn").flag() == *worn) uuids.push_back(piece.call("getUuid").text());
  }};
  host("EquipmentController").call("dumpMyEquipsForLua", each.id);
  return uuids;
}

const EquipmentCatalogue& EquipmentController::catalogue() {
  if (!known)
    known = readCatalogue(CCCommonUtilsForLua::getGroupByKey("equipment"), CCCommonUtilsForLua::getGroupByKey("suit"));
  return *known;
}

void EquipmentController::initConfigData(const Value& login) {
  // Back to the defaults first, so that a login without k4 or k6 does not keep the values of the
  // former one.
  rules = {};
  const Value given = login["equipment_combine"];
  if (given.has("k4")) rules.longest = given["k4"].number();
  if (given.has("k6")) rules.step = given["k6"].number();
}

}  // namespace kingdom
