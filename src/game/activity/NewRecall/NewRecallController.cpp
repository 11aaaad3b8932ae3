/*
 * Keeps the client's copy of the recall event. Log-in data sets the player's side and the end
 * time, and later replies fill the friends, the daily rewards and the tasks. The requests are sent
 * by static methods whose reply handlers write into the singleton. The info, reward and code
 * replies then post a notification for screens to redraw on, while the task reply posts none, so
 * its readers must look for themselves.
 */
#include "game/activity/NewRecall/NewRecallController.h"

#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "game/utility/utilityFunc.h"
#include "screen/grantedRewards.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

NewRecallController& controller() { return NewRecallController::getInstance(); }

const HostFunction logIn{"NewRecallController.initData", [](const Value& data) { controller().initData(data); }};
const HostEvent events{"onNewRecallEvent",
                       [](Value& data, const std::string& key) { controller().fireCommonEvent(key, data); }};

NewRecallController::Friend readFriend(const Value& told) { return {told["name"].text(), told["allianceName"].text()}; }

}  // namespace

void NewRecallController::initData(const Value& data) {
  // Without this block the old values stay. On a fresh controller userType is then empty, which
  // keeps the event closed.
  if (!data.has("newRecallInfo")) return;
  const Value& told = data["newRecallInfo"];
  userType = told["userType"].text();
  // Divided to match the seconds of getWorldTime, dropping the rest: 1700000000999 becomes
  // 1700000000.
  endTime = told["endTime"].integer() / 1000;
}

// The end second itself still counts as running, so getLeftTime formats 0 there and returns "" one
// second later.
bool NewRecallController::checkTimeRight() const { return !userType.empty() && getWorldTime() <= endTime; }

std::string NewRecallController::getLeftTime() const {
  return checkTimeRight() ? format_time(static_cast<double>(endTime - getWorldTime())) : "";
}

void NewRecallController::openView() const {
  if (!isFunOpenByKey("new_recall_invite") || !checkTimeRight()) return;
  // Every type but "1" gets the second window, not just the "0" that isUnActivity tests for.
  openWindow(userType == "1" ? "game.activity.NewRecall.NewRecallActivityView"
                             : "game.activity.NewRecall.NewRecallUnActivityView");
}

void NewRecallController::fireCommonEvent(const std::string& key, Value& data) const {
  if (key == "createNewRecallView") openView();
  // Only a yes is written. When the event is closed the data stays untouched, so the asker's own
  // default stands.
  if (key == "checkRecallOpen" && data.isDictionary() && isFunOpenByKey("new_recall_invite") && checkTimeRight())
    data.set("result", true);
}

void NewRecallController::getDataInfo() {
  send({.name = "newrecall.info",
        .succeeded = [](const Value& reply) { controller().read(reply); },
        .showError = flyShownError});
}

void NewRecallController::read(const Value& reply) {
  // Replacing the whole Info drops the old lists; otherwise the loops below would append
  // duplicates each time the info is fetched again.
  info = {.isTold = true,
          .mostFriends = reply["maxCount"].integer(),
          .code = reply["code"].text(),
          .curDay = reply["curDay"].integer(),
          .isTodayTaken = reply["todayGet"].integer() == 1};
  for (const auto& told : reply["inviteArr"].items()) info.friends.push_back(readFriend(told));
  for (const auto& day : reply["loginRewardArr"].items()) info.dailyRewards.push_back(day["reward"]);
  CCSafeNotificationCenter::postNotification(getDataInfoKey);
}

void NewRecallController::getDailyReward() {
  send({.name = claimCommand,
        .succeeded = [](const Value& reply) { controller().takeDailyReward(reply); },
        .paidFor = claimCommand,
        .showError = flyShownError});
}

void NewRecallController::takeDailyReward(const Value& reply) {
  // Set before the notification goes out, because observers redraw from info at once.
  info.isTodayTaken = true;
  const auto& days = info.dailyRewards;
  // A reward in the reply is granted from there. Otherwise the listed one is only shown: curDay 3
  // reads days[2], and a day of 0 or past the list shows nothing.
  if (!reply["reward"].empty()) {
    grantRewards(reply["reward"]);
  } else if (info.curDay >= 1 && info.curDay <= static_cast<std::int64_t>(days.size())) {
    flyRewards(days[static_cast<std::size_t>(info.curDay - 1)]);  // the server books them by itself
  }
  CCSafeNotificationCenter::postNotification(getRewardInfoKey);
}

void NewRecallController::getDailyTask() {
  send({.name = "newrecall.get.tasks",
        .succeeded =
            [](const Value& reply) {
              // Emplacing drops the former list and marks the tasks as told, even when the reply
              // holds none.
              auto& tasks = controller().tasks.emplace();
              for (const auto& task : reply["tasks"].items())
                tasks.push_back({task["taskId"].text(), task["state"].integer()});
            },
        .showError = flyShownError});
}

void NewRecallController::addActivityCode(const std::string& code) {
  send({.name = codeCommand,
        .params = {{"code", code}},
        .succeeded =
            [](const Value& reply) {
              // Added locally, without fetching the info again; the next read replaces the list.
              controller().info.friends.push_back(readFriend(reply));
              CCSafeNotificationCenter::postNotification(addCodeInfoKey);
            },
        .paidFor = codeCommand,
        .showError = flyShownError});
}

}  // namespace kingdom
