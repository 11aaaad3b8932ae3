/*
 * Turns what the player does into commands, and what the server pushes into changes on the client.
 * A sender makes one command and returns what send gives. The push "push.server.action" is sorted
 * by its type number in handleEvent, which passes it to a controller or posts a notification. The
 * two city pushes instead look up the player at a map tile, write to that object of the game and
 * then ask for the city to be redrawn.
 */
#include "game/controller/TriggerEventUtils.h"
#include "game/WorldMapView/WorldMapView.h"

#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "game/command/TriggerActivityCmd.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/controller/LuaActivityController.h"
#include "game/utility/utilityFunc.h"
#include "screen/grantedRewards.h"

namespace kingdom {

namespace {

namespace Triggers = TriggerEventUtils;

const HostFunction progress{"TriggerEventUtils.triggerMonsterProGet", [] { Triggers::triggerMonsterProGet(); }};

const HostEvent useItem{"use_item_to_other", [](Value& data, const std::string&) {
                          if (data) Triggers::useItemToTarget(data["uid"], data["itemId"]);
                        }};

const PushEvent pushes[] = {
    {"push.server.action", Triggers::handleEvent},
    {"push.overlap.status", Triggers::handleOverLap},
    {"push.city.status", Triggers::handleWorldCityAvatar},
};

void activateAvatar(const Value& params) {
  if (params) host("AvatarController").call("handleActiveAvatar", params);
}

/// The player whose city stands there, as far as the client has seen that part of the map.
Value playerAt(const Value& tile) {
  if (!tile) return {};
  // Either step can come back empty: there may be no city known at the tile, or no player for it.
  // Callers must test the result before setting properties.
  const Value city = host("WorldController").call("getInstance").call("getCityInfoByIndex", tile.integer());
  return city ? city.call("getPlayerInfo") : Value();
}

void redrawCity(const Value& tile) {
  CCSafeNotificationCenter::postNotification("MSG_RECREATE_MAP_CITY", tile.integer());
}

}  // namespace

bool Triggers::useItemToTarget(const Value& uid, const Value& itemId) {
  // The && stops at the first missing argument, so no command is even made then.
  return uid && itemId && make<TargetUseItemCmd>(uid.text(), itemId.text())->send();
}

bool Triggers::triggerShare(const Value& action) { return action && make<ShareTriggerCmd>(action.text())->send(); }
bool Triggers::callFriends(int type) { return make<CallFriendsCmd>(type)->send(); }
bool Triggers::triggerMonsterProGet() { return make<MonsterProCmd>()->send(); }
bool Triggers::startRefreshEggData() { return make<TriggerRefreshEggsDataCmd>()->send(); }
bool Triggers::startGetEggData() { return make<TriggerGetBreakEggsDataCmd>()->send(); }

bool Triggers::startBreakEgg(const Value& index) {
  // A text such as "3" is refused and nothing is sent.
  return index.isNumber() && make<TriggerBreakEggCmd>(index.integer())->send();
}

bool Triggers::startCharacterExchange(const Value& para1) {
  // The argument must be a text, yet the command takes its number: "7" goes out as 7.
  return para1.isText() && make<TriggerCharacterExchangeCmd>(para1.integer())->send();
}

void Triggers::handleEvent(const Value& push) {
  const Value& params = push["params"];
  // The type decides how params is read, and some types do not use it at all. A number without a
  // case is ignored.
  switch (push["type"].integer()) {
    case 8: return CCSafeNotificationCenter::postNotification("msg_wish_act_tool_use_suc");
    case 9: return activateAvatar(params);
    case 10:  // the older number of 17
    // This handler, like retEggsData below, returns without storing or posting when params is
    // missing.
    case 17: return LuaActivityController::getInstance().onMonsterKillCntChange(params);
    case 11: return CCSafeNotificationCenter::postNotification("activity_callback", params);
    case 12: return grantRewards(params["reward_list"]);
    case 13: return CCSafeNotificationCenter::postNotification("msg_couplets_exchange_end");
    case 14: return LuaActivityController::getInstance().retEggsData(params);
    case 15: return GlobalDataCtr::bookGold(params);
    default: return;
  }
}

void Triggers::handleOverLap(const Value& push) {
  const Value& tile = push["worldpointid"];
  const Value& overlap = push["overlap"];
  const Value player = playerAt(tile);
  // Nothing is kept for a city that the client does not know; the push is simply dropped.
  if (!player || !overlap) return;
  player.setProperty("overlapStatus", overlap["sid"].integer());
  player.setProperty("overlapCnt", overlap["count"].integer());
  player.setProperty("overlapEndTime", overlap["set"].integer());
  // Asked for after the properties are set, so that the city is drawn from the new values.
  redrawCity(tile);
  WorldMapView::addOverLapPlusLabel(tile.integer());
}

void Triggers::handleWorldCityAvatar(const Value& push) {
  const Value& tile = push["worldpointid"];
  const Value player = playerAt(tile);
  if (!player) return;
  player.setProperty("status", push["sid"].integer());
  // The time goes through changeTime before it is stored, unlike overlapEndTime in handleOverLap,
  // which takes it as sent.
  player.setProperty("statusStamp", GlobalDataCtr::changeTime(push["set"].integer()));
  redrawCity(tile);
}

}  // namespace kingdom
