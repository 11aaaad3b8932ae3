/*
 * Books what a reply grants and shows it, in steps that can be taken apart when showing has to
 * wait. bookRewards changes what the player has and tells the screens, flyRewards only shows
 * icons, and grantRewards runs both and adds the hint. letGameGrant leaves everything to one call
 * of the game, so it must not be combined with booking the same reply. bookItems turns amounts won
 * into new totals.
 */
#include "screen/grantedRewards.h"

#include <algorithm>

#include "CommonLib/externPlus.h"
#include "CommonLib/print.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/utility/gameConst.h"
#include "game/utility/tables.h"
#include "screen/game.h"
#include "screen/items.h"
#include "value/Json.h"

namespace kingdom {

void grantRewards(const Value& rewards) {
  if (rewards.empty()) return;
  const std::string text = bookRewards(rewards);
  flyRewards(rewards);
  hint(text);
}

void letGameGrant(const Value& rewards) {
  const Value array = luaToArray(rewards);
  if (array) host("GCMRewardController").call("getInstance").call("retReward2", array, true);
}

std::string bookRewards(const Value& rewards) {
  const Value array = luaToArray(rewards);
  // With nothing to book no refresh is posted either, and the empty text says so to the caller.
  if (array.empty()) return {};
  Dprint("rewards", toJson(array));
  const std::string text = host("RewardController").call("retReward", array).text();
  for (const auto& reward : array.items()) {
    // The server tells how much gold the player has now.
    if (reward["type"].integer() == R_GOLD && reward.has("total")) GlobalDataCtr::setPlayerGold(reward["total"]);
  }
  // Posted after the gold is set, so that whoever refreshes on it reads the new amount. itemCount
  // names this message among those it is read by.
  CCSafeNotificationCenter::postNotification(MSG_REFREASH_TOOL_DATA);
  return text;
}

void flyRewards(const Value& rewards) {
  const Value array = luaToArray(rewards);
  if (!array.empty()) host("PortActController").call("flyReward", array, true);
}

void bookItems(const std::vector<ItemCount>& won) {
  std::vector<ItemCount> sums;
  for (const auto& item : won) {
    // Entries of one item must be joined, because totals are sent below, not increases. With 5
    // held and 2 and 3 won, one entry says 10; two separate ones would say 7 and 8.
    const auto known = std::ranges::find(sums, item.id, &ItemCount::id);
    if (known == sums.end()) {
      sums.push_back(item);
    } else {
      known->count += item.count;
    }
  }
  Value held = Value::list();
  for (const auto& [id, count] : sums) {
    Value entry{{"itemId", id}};
    if (const auto item = getToolInfo(id))
      entry.set("uuid", item->uuid).set("count", std::to_string(item->count + count));
    held.add(entry);
  }
  if (!held.empty()) host("GCMRewardController").call("retReward", Value{{"goods", held}});
}

}  // namespace kingdom
