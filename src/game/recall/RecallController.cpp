/*
 * Holds the state of the recall event and links it to the host and the screens. initServerData()
 * takes the event's times and then asks for the daily rewards; replies come back to the singleton,
 * which updates its members before it posts news. The daily rewards and the tasks run side by
 * side, with their own requests, claims and news. Times are kept in seconds, so what the server
 * sends is divided by 1000.
 */
#include "game/recall/RecallController.h"

#include <algorithm>

#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "game/controller/ActivityController.h"
#include "game/utility/utilityFunc.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/grantedRewards.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

RecallController& controller() { return RecallController::getInstance(); }

// The lambdas fetch the controller when they are called, so setting up these objects needs no
// instance.
const HostFunction logIn{"RecallController.initServerData",
                         [](const Value& data) { controller().initServerData(data); }};
const HostFunction purge{"RecallController.purge", RecallController::purge};

// The answer is written into the event's own data; anything but a dictionary is left alone.
const HostEvent isOpen{"on_check_isRecallOpen", [](Value& data, const std::string&) {
                         if (data.isDictionary()) data.set("open", controller().isRecallOpen());
                       }};
const HostEvent hasReward{"on_check_isShouldShowRecallPop", [](Value& data, const std::string&) {
                            if (data.isDictionary()) data.set("show", controller().isCanRwdToday());
                          }};
const HostEvent opener{"on_open_RecallView", [](Value&, const std::string&) {
                         constexpr int lowestCity = 16;
                         // With the activity open and a city of level 16 or more, about half of
                         // the openings lead to the activity's screen. At level 15 it is
                         // RecallView each time.
                         const bool byChance = ActivityController::isActivityOpen(RecallController::activityId) &&
                                               engine().random.chance(0.5);
                         if (byChance && cityLevel() >= lowestCity) {
                           ActivityController::shouActUIById(RecallController::activityId);
                         } else {
                           openWindow("game.recall.RecallView");
                         }
                       }};

}  // namespace

void RecallController::initServerData(const Value& data) {
  if (!data.has("RegRec_endTime")) return;
  endTime = data["RegRec_endTime"].integer() / 1000;
  // Without a last claim the end time is kept, but no data is asked for and receiveNums stays as
  // it was, which at first means nothing to claim.
  if (!data.has("RegRec_lastReceiveTime")) return;
  lastRwdTime = data["RegRec_lastReceiveTime"].integer() / 1000;
  // Holds until the reply to startGetData() brings receive_num.
  receiveNums = 0;
  startGetData();
}

bool RecallController::isRecallOpen() const { return endTime > getTimeStamp(); }

bool RecallController::isCanRwdToday() const {
  // Six claimed rewards leave the seventh, seven leave none. The host is asked last, only if the
  // event is open and a reward is left.
  return isRecallOpen() && receiveNums < days && !host("ActivityController").call("checkIsToday", lastRwdTime).flag();
}

void RecallController::startGetData() {
  send({.name = "region.recall.open.ui",
        .succeeded =
            [](const Value& reply) {
              // A field that the reply lacks keeps its former value; the news is posted either
              // way.
              if (reply.has("reward")) controller().rewards = reply["reward"];
              if (reply.has("receive_num")) controller().receiveNums = reply["receive_num"].integer();
              CCSafeNotificationCenter::postNotification(dataNews);
            },
        .showError = flyErrorText});
}

void RecallController::startRwd() const {
  if (!isCanRwdToday() || isAsked(claimCommand)) return;
  // The time is taken when the claim is sent, so one sent just before midnight counts for that day
  // even if the reply comes after it.
  send({.name = claimCommand,
        .succeeded = [now = getTimeStamp()](const Value& reply) { controller().claim(reply, now); },
        .paidFor = claimCommand,
        .showError = flyErrorText});
  host("CCCommonUtilsForLua").call("addEventToFaceBook", "recall_reward");
}

void RecallController::claim(const Value& reply, std::int64_t askedAt) {
  // A reply without a reward grants and counts nothing, yet the claim time below still moves on.
  // Both are updated before the news, so listeners see the new state.
  if (reply.has("reward")) {
    grantRewards(reply["reward"]);
    ++receiveNums;
    host("CCCommonUtilsForLua").call("recallShareWeiBo");
  }
  lastRwdTime = askedAt;
  CCSafeNotificationCenter::postNotification(rewardNews);
}

Value RecallController::getRwdDataByDay(std::int64_t day) const {
  // Days count from 1 and the list from 0: day 7 reads index 6. The range is checked before the
  // cast, which would turn a negative index into a huge one.
  return day >= 1 && day <= static_cast<std::int64_t>(rewards.size()) ? rewards[static_cast<std::size_t>(day - 1)]
                                                                      : Value();
}

void RecallController::startGetTaskData() {
  send({.name = "recall.task.ui",
        .succeeded = [](const Value& reply) { controller().readTasks(reply); },
        .showError = flyErrorText});
}

void RecallController::readTasks(const Value& reply) {
  hasBonus = reply["opentime"].number() > 0;
  tasks.clear();
  // The target is at least 1, because with 0 a task without any progress would count as done.
  for (const auto& told : reply["targetList"].items()) {
    tasks.push_back({.id = told["taskid"].text(),
                     .num = told["num"].integer(),
                     .target = std::max<std::int64_t>(told["target_num"].integer(), 1),
                     .isTaken = told["receive"].integer() != 0,
                     .rewards = told["reward"]});
  }
  CCSafeNotificationCenter::postNotification(taskNews);
}

void RecallController::startRwdTask(const std::string& id) {
  send({.name = "recall.task.receive",
        .params = {{"id", id}},
        .succeeded = [](const Value& reply) { controller().claimTask(reply); },
        .paidFor = id,
        .showError = flyErrorText});
}

void RecallController::claimTask(const Value& reply) {
  Value granted = Value::list();
  // Rewards may come under either name; they are joined so that grantRewards() is called once.
  for (const char* list : {"reward", "receive_reward"})
    for (const auto& reward : reply[list].items()) granted.add(reward);
  grantRewards(granted);
  // Looked up after granting, so the rewards are given even when the task is no longer in the
  // list; then no news follows.
  const auto task = std::ranges::find(tasks, reply["id"].text(), &RecallTask::id);
  if (task == tasks.end()) return;
  task->isTaken = true;
  CCSafeNotificationCenter::postNotification(taskRewardNews);
}

std::vector<RecallTask> RecallController::getSortedTasks() const {
  auto sorted = tasks;
  // False sorts before true, and stable sorting keeps the server's order within both groups: with
  // A and C taken, A B C D becomes B D A C.
  std::ranges::stable_sort(sorted, {}, &RecallTask::isTaken);
  return sorted;
}

std::int64_t RecallController::getReceiveTaskCnt() const {
  // Counts claimed tasks, not those merely done.
  return std::ranges::count(tasks, true, &RecallTask::isTaken);
}

std::int64_t RecallController::getTaskNeedFinishCntToGetBuff() {
  return wholeNumber(CCCommonUtilsForLua::getPropById(activityId, "gear1"));
}

}  // namespace kingdom
