/*
 * Turns the server's answer about a group buy into a GroupBuy, keeps the latest one and derives
 * the phase, the current tier and the reward increases from it. initBaseInfo sends the request,
 * its reply goes through readGroupBuy into getInfoCallBack, and that stores the result before it
 * posts the news, so listeners already find the new state.
 */
#include "game/activity/57133/57133controller.h"

#include <algorithm>

#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"

namespace kingdom {

// The limits are tested from the latest to the earliest, and each moment still belongs to the
// phase before it: at exactly start it is Coming, at exactly settlement Buying, at exactly end
// Settling.
GroupBuy::Phase GroupBuy::phaseAt(std::int64_t now) const {
  if (now > end) return Phase::Over;
  if (now > settlement) return Phase::Settling;
  return now > start ? Phase::Buying : Phase::Coming;
}

// Relies on tiers in ascending order of level. With levels 10, 20 and 30, 10 shares give index 1
// and 30 or more give 2. Without tiers the result is 0, which is no valid index then.
std::size_t GroupBuy::currentTier() const {
  const auto open = std::ranges::find_if(tiers, [this](const Tier& tier) { return bought < tier.level; });
  const auto index = static_cast<std::size_t>(open - tiers.begin());
  return open == tiers.end() && index > 0 ? index - 1 : index;
}

GroupBuy readGroupBuy(const Value& reply) {
  // The reply counts these three in milliseconds; the division drops the fraction of a second.
  const auto seconds = [&](const char* name) { return reply[name].integer() / 1000; };
  GroupBuy read{.start = seconds("sTime"),
                .settlement = seconds("cTime"),
                .end = seconds("eTime"),
                .bought = reply["totalBuy"].integer(),
                .ownShares = reply["userPoint"].integer(),
                .mostShares = reply["buyMax"].integer(),
                .canBuy = reply["canBuy"].text() == "1"};
  for (const auto& tier : reply["rewardArr"].items())
    read.tiers.push_back({tier["level"].integer(), readRewards(tier["reward"])});
  for (const auto& note : reply["buyArr"].items())
    read.purchases.push_back({note["name"].text(), note["point"].text(), note["time"].integer()});
  // Purchases with equal times keep the order of the reply.
  std::ranges::stable_sort(read.purchases, std::greater(), &GroupBuy::Purchase::time);
  for (const auto& pack : reply["exchangeArr"].items()) {
    read.packs.push_back(
        {pack["exchangeId"].text(), pack["exchangePoint"].integer(), pack["dollar"].text(), pack["product_id"].text()});
  }
  return read;
}

std::vector<TierReward> tierRewards(const std::vector<GroupBuy::Tier>& tiers, std::size_t tier) {
  if (tier >= tiers.size()) return {};
  std::vector<ItemData> next;
  if (tier + 1 < tiers.size()) {
    for (const Reward& reward : tiers[tier + 1].rewards) next.push_back(LibaoCommonFunc::setRewardToItemData(reward));
  }
  std::vector<TierReward> rewards;
  for (const Reward& reward : tiers[tier].rewards) {
    const ItemData item = LibaoCommonFunc::setRewardToItemData(reward);
    const auto more = std::ranges::find(next, item.itemId, &ItemData::itemId);
    // If this tier brings 30 of an item and the next one 50, the increase is 20. An item that the
    // next tier lacks has none, and neither has anything in the last tier, where next stays empty.
    rewards.push_back({item, more == next.end() ? std::nullopt : std::optional(more->num - item.num)});
  }
  return rewards;
}

void activityController_57113::initBaseInfo() {
  send({.name = "groupbuys.info",
        .succeeded = [](const Value& reply) { getInstance().getInfoCallBack(readGroupBuy(reply)); },
        .showError = flyShownError,
        .tries = 4});
}

// The reference is to the member itself, so what it shows changes with the next answer.
const std::optional<GroupBuy>& activityController_57113::getActivityInfo() {
  if (!info) initBaseInfo();
  return info;
}

void activityController_57113::getInfoCallBack(GroupBuy told) {
  info = std::move(told);
  CCSafeNotificationCenter::postNotification(news);
}

}  // namespace kingdom
