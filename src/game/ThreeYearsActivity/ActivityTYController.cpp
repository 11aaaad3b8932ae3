#include "game/ThreeYearsActivity/ActivityTYController.h"

#include <cmath>

#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "game/utility/utilityFunc.h"
#include "screen/Reward.h"
#include "screen/fields.h"
#include "screen/grantedRewards.h"
#include "screen/screens.h"

namespace kingdom {

double HappyBag::timeLeft() const { return std::max(static_cast<double>(endTime - getTimeStamp()), 0.0); }

std::optional<std::int64_t> HappyBag::openPrice() const {
  if (entries.empty()) return std::nullopt;
  if (timeLeft() <= 0) return 0;
  if (cost <= 0) return std::nullopt;
  return toInteger(std::ceil(timeLeft() / static_cast<double>(cost)));
}

std::vector<HappyBag::Gift> HappyBag::gifts() const {
  std::vector<Gift> gifts;
  for (const Entry& entry : entries) {
    if (gifts.size() >= places) break;
    const Value rewards = getCachedRewardData(entry.reward);
    for (const auto& record : rewards.items()) gifts.push_back({record, entry.isRare});
  }
  return gifts;
}

void ActivityTYController::openActivityThreeYearPopupView() {
  openWindow("game.ThreeYearsActivity.HappyBag.ActivityThreeYearPopupView");
}

void ActivityTYController::askForBag() {
  send({.name = "luckyBag.info",
        .succeeded = [](const Value& reply) { getInstance().praseHappyBag(reply); },
        .showError = flyErrorText});
}

void ActivityTYController::openBag() {
  send({.name = opening,
        .succeeded =
            [](const Value& reply) {
              Value opened = Value::list();
              for (const auto& gift : getInstance().bag.gifts()) opened.add(gift.record);
              grantRewards(opened);
              getInstance().praseHappyBag(reply);
            },
        .paidFor = opening,
        .showError = flyErrorText});
}

void ActivityTYController::drawBag() {
  send({.name = drawing,
        .succeeded = [](const Value& reply) { getInstance().praseHappyBag(reply); },
        .paidFor = drawing,
        .showError = flyErrorText});
}

void ActivityTYController::drawRate() {
  send({.name = multiplying,
        .succeeded =
            [](const Value& reply) {
              getInstance().bag.rate = reply["rate"].integer();
              CCSafeNotificationCenter::postNotification(rateNews);
            },
        .paidFor = multiplying,
        .showError = flyErrorText});
}

void ActivityTYController::praseHappyBag(const Value& reply) {
  bag = {.endTime = reply["endtime"].integer(),
         .rate = reply["rate"].integer(),
         .rateGold = reply["rategold"].integer(),
         .refreshGold = reply["refreshgold"].integer(),
         .cost = reply["cost"].integer()};
  const Value list = reply["itemid"];
  for (const auto& told : list.items()) {
    const auto parts = listOf(told.text());
    if (parts.size() < 2) continue;
    bag.entries.push_back({parts[0], parts[1] == "1"});
    if (getCachedRewardData(parts[0]).empty()) requestRewardData(parts[0]);
  }
  CCSafeNotificationCenter::postNotification(bagNews);
}

namespace {

const HostEvent event{"open_LuckyBagView",
                      [](Value&, const std::string&) { ActivityTYController::openActivityThreeYearPopupView(); }};

}  // namespace

}  // namespace kingdom
