/*
 * Holds the current bag of gifts and carries the player's wishes about it to the server. A reply
 * is stored whole by praseHappyBag and announced as bagNews, after which listeners read the bag
 * through getBag. Opening and drawing go through change under the one key that isReady asks about.
 * Price and content are not stored but worked out from the bag, the clock and the cached rewards.
 */
#include "game/ThreeYearsActivity/ActivityTYController.h"

#include <cmath>

#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "game/utility/utilityFunc.h"
#include "screen/Reward.h"
#include "screen/RewardDetails.h"
#include "screen/fields.h"
#include "screen/screens.h"

namespace kingdom {

namespace {
/// What costs something is asked for it, one thing at a time.
constexpr const char* happyBag = "luckyBag";
}  // namespace

double HappyBag::timeLeft() const { return std::max(static_cast<double>(endTime - getTimeStamp()), 0.0); }

// An empty bag has no price, although its wait reads as over; that is why entries are checked
// first. After the wait the price is 0. Before it, each started stretch of `cost` seconds takes
// one gold: 125 seconds at a cost of 60 give 2.08, rounded up to 3. A cost of 0 or less cannot be
// divided by and means no price.
std::optional<std::int64_t> HappyBag::openPrice() const {
  if (entries.empty()) return std::nullopt;
  if (timeLeft() <= 0) return 0;
  if (cost <= 0) return std::nullopt;
  return toInteger(std::ceil(timeLeft() / static_cast<double>(cost)));
}

std::vector<std::string> HappyBag::rewardIds() const {
  std::vector<std::string> ids;
  for (const Entry& entry : entries) ids.push_back(entry.reward);
  return ids;
}

std::vector<HappyBag::Gift> HappyBag::gifts() const {
  std::vector<Gift> gifts;
  for (const Entry& entry : entries) {
    // Checked between entries, not within one: the records of an entry stay together. An entry
    // whose reward is not cached yet adds nothing.
    if (gifts.size() >= places) break;
    const Value rewards = getCachedRewardData(entry.reward);
    for (const auto& record : rewards.items()) gifts.push_back({record, entry.isRare});
  }
  return gifts;
}

void ActivityTYController::openActivityThreeYearPopupView() {
  openWindow("game.ThreeYearsActivity.HappyBag.ActivityThreeYearPopupView");
}

bool ActivityTYController::isReady() const { return !bag.entries.empty() && !isAsked(happyBag); }

void ActivityTYController::askForBag() {
  bag = {};  // nothing is for sale before the server has told
  send({.name = "luckyBag.info",
        .succeeded = [](const Value& reply) { getInstance().praseHappyBag(reply); },
        .showError = flyErrorText});
}

void ActivityTYController::openBag() {
  // The ids are copied now, because the reply puts the next bag in the place of the opened one.
  change("luckyBag.openLuckyBag", [opened = bag.rewardIds()](const Value& reply) {
    grantRewardsBehind(opened);
    getInstance().praseHappyBag(reply);
  });
}

void ActivityTYController::drawBag() {
  change("luckyBag.flushLuckyBag", [](const Value& reply) { getInstance().praseHappyBag(reply); });
}

void ActivityTYController::drawRate() {
  change("luckyBag.doubleRandom", [](const Value& reply) {
    // The rest of the bag stays as it is, so rateNews is enough.
    getInstance().bag.rate = reply["rate"].integer();
    CCSafeNotificationCenter::postNotification(rateNews);
  });
}

void ActivityTYController::change(const char* command, std::function<void(const Value& reply)> changed) {
  send({.name = command, .succeeded = std::move(changed), .paidFor = happyBag, .showError = flyErrorText, .lost = [] {
          getInstance().askForBag();
        }});
}

void ActivityTYController::praseHappyBag(const Value& reply) {
  // Fields not named here are reset too, which empties the entries before the loop fills them.
  bag = {.endTime = reply["endtime"].integer(),
         .rate = reply["rate"].integer(),
         .rateGold = reply["rategold"].integer(),
         .refreshGold = reply["refreshgold"].integer(),
         .cost = reply["cost"].integer()};
  const Value list = reply["itemid"];
  for (const auto& told : list.items()) {
    const auto parts = listOf(told.text());
    if (parts.size() < 2 || bag.entries.size() == HappyBag::places) continue;
    bag.entries.push_back({parts[0], parts[1] == "1"});
    // gifts() can show this entry only once its reward data is cached.
    if (getCachedRewardData(parts[0]).empty()) requestRewardData(parts[0]);
  }
  CCSafeNotificationCenter::postNotification(bagNews);
}

namespace {

const HostEvent event{"open_LuckyBagView",
                      [](Value&, const std::string&) { ActivityTYController::openActivityThreeYearPopupView(); }};

}  // namespace

}  // namespace kingdom
