/*
 * Keeps the state of the daily tasks as the server last told it and sends the requests that change
 * it. A full read replaces everything, whereas a claim or a card changes only its own part; each
 * then posts its news, after the state is in place, so that listeners can read it right away. What
 * the player sees of a task, such as its name, icon and target, comes from the game's tables by
 * task id.
 */
#include "game/activity/ndays/NDaysQuestController.h"

#include <algorithm>

#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "game/utility/jumpToTarget.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/grantedRewards.h"
#include "screen/items.h"

namespace kingdom {

namespace {

const HostFunction purge{"NDaysQuestController.purge", NDaysQuestController::purge};

// A negative count of doublings becomes 0, so the factor addMulti + 1 is at least 1.
NDaysQuestInfo readTask(const Value& told) {
  return {.taskId = told["taskid"].text(),
          .isComplete = told["state"].flag(),
          .nowNum = told["num"].integer(),
          .index = told["day_type"].integer(),
          .reward = readRewards(told["reward"]),
          .addMulti = std::max<std::int64_t>(told["rewardDouble"].integer(), 0)};
}

std::string field(const NDaysQuestInfo& task, const char* name) {
  return CCCommonUtilsForLua::getPropById(task.taskId, name);
}

std::int64_t targetOf(const NDaysQuestInfo& task) { return wholeNumber(field(task, "num")); }

/// The reply tells neither the day nor the card, so these requests go one after another.
enum class Card { Double = 1, MakeUp = 2 };

}  // namespace

std::string NDaysQuestInfo::getName() const { return getLang(field(*this, "name")); }

// Kind 0 takes the target text as it is, and kind 1 puts the target number into it. Any other kind
// leaves the second line empty, but the line break stays.
std::string NDaysQuestInfo::getDesc() const {
  constexpr std::int64_t plain = 0;
  constexpr std::int64_t counted = 1;
  const std::int64_t kind = wholeNumber(field(*this, "desc2"));
  const std::string target = kind == plain     ? getLang(field(*this, "target"))
                             : kind == counted ? getLang(field(*this, "target"), targetOf(*this))
                                               : "";
  return getLang(field(*this, "desc")) + "\n" + target;
}

std::string NDaysQuestInfo::getIcon() const { return field(*this, "icon") + ".png"; }

// A complete task counts as full whatever its number, since a card can complete it without
// progress. Otherwise 3 of 12 gives 0.25; a target of 0 is taken as 1 to avoid dividing by zero.
double NDaysQuestInfo::getCurPro() const {
  return isComplete
             ? 1
             : ratio(static_cast<double>(nowNum), static_cast<double>(std::max<std::int64_t>(targetOf(*this), 1)));
}

void NDaysQuestController::startGetData() {
  send({.name = "target.task.ui",
        .succeeded = [](const Value& reply) { getInstance().read(reply); },
        .showError = flyErrorText});
}

void NDaysQuestController::startGetRwd() {
  // The flag is true until the first read, so no claim goes out before the server has told of the
  // days.
  if (getInstance().isClaimed) return;
  send({.name = claimCommand,
        .succeeded = [](const Value& reply) { getInstance().claim(reply); },
        .paidFor = claimCommand,
        .showError = flyErrorText});
}

void NDaysQuestController::read(const Value& reply) {
  isClaimed = reply["receive_mode"].flag();
  daySum = reply["day_sum"].integer();
  dayNow = reply["day_now"].integer();
  data.clear();
  for (const auto& task : reply["targetList"].items()) data.push_back(readTask(task));
  // getDataByIndex uses the day as the place in this list, so the tasks must lie in the order of
  // their days, one for each from 0.
  std::ranges::stable_sort(data, {}, &NDaysQuestInfo::index);
  CCSafeNotificationCenter::postNotification(dataNews);
}

void NDaysQuestController::claim(const Value& reply) {
  // Without a reward list nothing is granted, the claim stays as it was and no news goes out.
  if (!reply.has("rewardlist")) return;
  Value rewards = Value::list();
  // Each entry holds a list of its own; they are joined so that everything is granted in one go.
  for (const auto& entry : reply["rewardlist"].items())
    for (const auto& reward : entry["reward"].items()) rewards.add(reward);
  grantRewards(rewards);
  isClaimed = reply["receive_mode"].flag();
  CCSafeNotificationCenter::postNotification(claimNews);
}

// The task's state picks the card. With today at 3, an incomplete day 1 takes the make-up card, an
// incomplete day 3 takes none, and a complete day takes the doubling card. True means that the
// request was sent, not that it succeeded.
bool NDaysQuestController::startOperateIdxInfo(std::int64_t day) const {
  const NDaysQuestInfo* task = getDataByIndex(day);
  if (!task || (!task->isComplete && day >= dayNow)) return false;
  const Card card = task->isComplete ? Card::Double : Card::MakeUp;
  const std::string item = card == Card::Double ? doubleCard : makeUpCard;
  if (!getToolInfo(item)) return false;
  const auto used = [day, card](const Value& reply) {
    auto& days = getInstance().data;
    // The list may have been read anew while the request was under way, so the day is checked
    // again.
    if (day < 0 || day >= static_cast<std::int64_t>(days.size())) return;
    auto& changed = days[static_cast<std::size_t>(day)];
    changed.isComplete = reply["state"].flag();
    changed.addMulti = std::max<std::int64_t>(reply["rewardDouble"].integer(), 0);
    hint(getLang(card == Card::Double ? "152421" : "152420"));
    CCSafeNotificationCenter::postNotification(cardNews, day);
  };
  // If the answer is lost, all data is asked for again, which shows whether the card took effect.
  send({.name = "target.task.item",
        .params = {{"type", static_cast<int>(card)}, {"index", day}, {"itemId", item}, {"num", 1}},
        .succeeded = used,
        .paidFor = item,
        .showError = flyErrorText,
        .lost = startGetData});
  return true;
}

void NDaysQuestController::goActTarget(std::int64_t day) const {
  const NDaysQuestInfo* task = getDataByIndex(day);
  if (task) CCCommonUtilsForLua::jumpToTarget(field(*task, "gotype"), field(*task, "go"));
}

const NDaysQuestInfo* NDaysQuestController::getDataByIndex(std::int64_t day) const {
  return day >= 0 && day < static_cast<std::int64_t>(data.size()) ? &data[static_cast<std::size_t>(day)] : nullptr;
}

// Today and coming days are included as long as their tasks are incomplete. Before the first read
// the list is empty, so isAllComplete() is true then.
std::vector<std::int64_t> NDaysQuestController::getAllBuqianIndex() const {
  std::vector<std::int64_t> days;
  for (const auto& task : data)
    if (!task.isComplete) days.push_back(task.index);
  return days;
}

std::vector<Reward> NDaysQuestController::getAllObtainedRwdData() const {
  std::vector<Reward> pool;
  for (const auto& task : data) {
    if (!task.isComplete) continue;
    // A copy, so that multiplying doesn't change the stored task.
    for (Reward reward : task.reward) {
      // 10 of an item with addMulti 1 become 20; another complete day with 5 of the same id brings
      // the sum to 25. An item keeps the place where it first came up.
      reward.amount = reward.amount.value_or(0) * (task.addMulti + 1);
      const auto known = std::ranges::find(pool, reward.id, &Reward::id);
      if (known == pool.end()) {
        pool.push_back(reward);
      } else {
        *known->amount += *reward.amount;
      }
    }
  }
  return pool;
}

}  // namespace kingdom
