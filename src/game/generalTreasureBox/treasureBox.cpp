/*
 * Speaks with the server about boxes of the bag and turns its answers into what a wheel can show.
 * A question brings the box as it stands; opening one brings an effect, from which the plate, the
 * rewards and the next box are read. Rewards are booked as soon as the answer arrives, before the
 * caller hears of it, so that no wheel has to finish its run first. The different answers name the
 * same things differently, which is why the readers don't share their keys.
 */
#include "game/generalTreasureBox/treasureBox.h"

#include <algorithm>

#include "CommonLib/LuaCmdController.h"
#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/utility/gameConst.h"
#include "screen/fields.h"
#include "screen/grantedRewards.h"
#include "screen/items.h"

namespace kingdom {

namespace {

std::vector<Prize> readPrizes(const Value& list) {
  std::vector<Prize> prizes;
  for (const auto& entry : list.items()) {
    const std::string id = entry["id"].text();
    const std::int64_t color = wholeNumber(CCCommonUtilsForLua::getPropById(id, "color"));
    // The table counts colours one lower than the wheel's qualities: colour 4 becomes quality 5.
    prizes.push_back({.itemId = id, .count = entry["num"].integer(), .quality = color + 1});
  }
  return prizes;
}

/// The game takes rewards with texts only.
Value inWords(const Value& list) {
  Value rewards = Value::list();
  for (const auto& entry : list.items()) {
    Value value = Value::dictionary();
    for (const auto& [key, part] : entry["value"].entries()) value.set(key, part.text());
    rewards.add({{"type", std::to_string(R_GOODS)}, {"value", value}});
  }
  return rewards;
}

/// The prize, and the sure one when it is its turn.
Value rewardsOf(const Value& effect) {
  Value rewards = inWords(effect["reward"]);
  // The field has to be there as well as 0, so that an answer without it does not pass for the
  // turn of the sure prize.
  const bool isSureTurn = effect.has("baodi_num") && effect["baodi_num"].integer() == 0;
  if (!rewards.empty() && isSureTurn) {
    for (const auto& reward : inWords(effect["baodi_reward"]).items()) rewards.add(reward);
  }
  return rewards;
}

constexpr const char* question = "get.table.value";

/// Tells the server how the player pays. It has to be there before the next box is opened, so it waits for no answer.
/// Its answer may carry the whole box, like that to a question; then it belongs to whichever was asked first.
class TreasurePayment : public LuaCommandBase {
 public:
  explicit TreasurePayment(bool isGold) : LuaCommandBase(question) {
    putParam("type", 2);
    putParam("params", isGold ? "true" : "false");
  }
  bool handleReceive(const Value& reply) override {
    // This command and the question about a box have the same name. An answer that carries a box
    // is therefore taken only when this is the oldest one waiting; otherwise false is returned and
    // the answer is not used up here.
    const bool isOwn = !reply["params"].has("params") || LuaCmdController::getInstance().isOldest(*this);
    return isOwn && LuaCommandBase::handleReceive(reply);
  }
};

}  // namespace

TreasureBox readTreasureBox(const Value& info) {
  return {.prizes = readPrizes(info["reward_info"]),
          .draws = info["baodi_num"].integer(),
          .sureItem = info["baodi_reward"][0]["value"]["id"].text(),
          .price = info["para5"].integer(),
          .isSpecial = info["special"].integer() == 1};
}

TreasureDraw readDraw(const TreasureBox& box, const Value& effect) {
  TreasureDraw draw{.next = readTreasureBox(effect), .rewards = rewardsOf(effect)};
  // Of these two only the answer about the box tells, or tells under another name.
  draw.next.price = box.price;
  // Here the sure item's key is "itemId", in the answer about the box it is "id". Without the
  // field the item known so far stays.
  draw.next.sureItem = effect["baodi_reward"] ? effect["baodi_reward"][0]["value"]["itemId"].text() : box.sureItem;
  const Value& won = effect["reward"][0]["value"];
  // Both item and number must match, as a wheel may hold the same item in different numbers. Of
  // two equal plates the first is taken, and without a match plate 0.
  const auto plate = std::ranges::find_if(box.prizes, [&](const Prize& prize) {
    return prize.itemId == won["itemId"].text() && prize.count == won["rewardAdd"].integer();
  });
  draw.plate = plate == box.prizes.end() ? 0 : static_cast<std::size_t>(plate - box.prizes.begin());
  return draw;
}

std::string keyOf(const std::string& boxId) {
  const std::int64_t key = wholeNumber(CCCommonUtilsForLua::getPropById(boxId, "para4"));
  // A missing key is told as an empty text, which the screen takes as "no key needed".
  return key > 0 ? std::to_string(key) : "";
}

void askForTreasureBox(const std::string& boxId, std::function<void(const TreasureBox&)> told) {
  send({.name = question,
        .params = {{"type", 1}, {"params", boxId}},
        .succeeded = [told = std::move(told)](const Value& reply) { told(readTreasureBox(reply["params"])); },
        .isSentInTurn = true,
        .showError = hideError});
}

void sendTreasurePayment(bool isGold) { make<TreasurePayment>(isGold)->send(); }

void openTreasureBox(const std::string& boxId, std::function<void(const Value& effect)> opened,
                     std::function<void()> lost) {
  const auto box = getToolInfo(boxId);
  // Without such a box in the bag nothing is sent, and neither callback runs.
  if (!box) return;
  send({.name = "item.use",
        .params = {{"num", 1}, {"uuid", box->uuid}},
        .succeeded =
            [opened = std::move(opened), boxId](const Value& reply) {
              const Value& effect = reply["itemEffectObj"];
              // The count, the gold and the rewards are booked before the callback and the
              // notifications, so that whoever reads them there finds the new state.
              if (reply.has("count")) setItemCount(boxId, reply["count"].integer());
              GlobalDataCtr::bookGold(effect);
              bookBoxRewards(rewardsOf(effect));
              opened(effect);
              CCSafeNotificationCenter::postNotification(MSG_REFREASH_TOOL_DATA);
              CCSafeNotificationCenter::postNotification(MSG_TOOL_CHANGE);
            },
        .paidFor = boxId,
        .lost = std::move(lost)});
}

void bookBoxRewards(const Value& rewards) {
  // Callers may pass an empty value when a reply brought nothing; the game is then not called.
  if (!rewards.empty()) callItSelfCallFunc(host("LuaController"), "retReward", rewards);
}

void flyBoxRewards(const Value& rewards) {
  if (!rewards.empty()) callItSelfCallFunc(host("PortActController"), "flyReward", rewards, false);
}

}  // namespace kingdom
