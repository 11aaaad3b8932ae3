/*
 * Joins the server's word on today's tasks with their configuration, claims rewards and tells the
 * screens by notification. dtaskList holds every configured task with its progress, while
 * curTaskList holds only today's ids in the server's order. Each id in curTaskList is also a key
 * of dtaskList, and the lookups depend on that. Replies change the figures first, then grant
 * rewards and post the news.
 */
#include "game/controller/DailyTaskController.h"

#include <algorithm>

#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/utility/jumpToTarget.h"
#include "game/utility/utilityFunc.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/grantedRewards.h"

namespace kingdom {

namespace {

DailyTaskController& tasks() { return DailyTaskController::getInstance(); }

DailyTaskInfo readTask(const std::string& id, const Value& row) {
  const auto text = [&](const char* field) { return row[field].text(); };
  // The progress, state and type keep their defaults until initDailyTask fills them from the
  // server's list.
  return {.id = id,
          .taskName = text("desc-group"),
          .description = text("desc-type"),
          .icon = text("icon"),
          .taskReward = text("normal_reward"),
          .boxReward = text("special_reward"),
          .gotype = text("gotarge"),
          .go = text("go"),
          .maxPhase = row["maxNum"].integer()};
}

/// What the server leaves out stays as it was.
void update(std::int64_t& figure, const Value& told) {
  if (told) figure = told.integer();
}

void tell(const char* news, const Value& object = {}) { CCSafeNotificationCenter::postNotification(news, object); }

void ask(Request request) {
  // Both handlers are set here for every request of this controller, so a value that a caller puts
  // in them is overwritten.
  request.showError = flyShownError;
  request.refused = [](const Value&) { tell("MSG_RecommendClick", 0); };
  send(std::move(request));
}

void noteClaim(const std::string& id, bool isBox) {
  sendAdjustStatistic("CompleteTaskReward", {{"itemId", id}, {"isMain", isBox}, {"taskType", 0}});
}

}  // namespace

std::string getRewardBylevel(std::string_view text) {
  const std::string level = std::to_string(cityLevel());
  std::string reward;
  // For "6;101|7;102", level 6 stops at the first pair with 101. Level 9 matches nothing and keeps
  // the reward read last, 102. Entries that are not pairs are skipped, and a text without pairs
  // gives "".
  for (const auto& pair : fields(text)) {
    if (pair.size() != 2) continue;
    reward = pair[1];
    if (pair[0] == level) break;
  }
  return reward;
}

std::string DailyTaskInfo::rewardId() const { return isSpecial() ? boxReward : getRewardBylevel(taskReward); }

void DailyTaskController::requestTasks() {
  ask({.name = "daily.task.info", .succeeded = [](const Value& reply) { tasks().readInfo(reply); }});
}

void DailyTaskController::claimTask(const std::string& id) {
  // The id is also what the request is paidFor, so this test and the request below must use the
  // same key.
  if (isAsked(id)) return;
  const auto succeeded = [id](const Value& reply) {
    auto& controller = tasks();
    const auto task = controller.dtaskList.find(id);
    // The state changes only for a reply that holds an award. The task is looked up again by id
    // when the reply arrives, so no pointer or iterator is held while waiting.
    if (reply.has("award") && task != controller.dtaskList.end()) task->second.state = DailyTaskInfo::Claimed;
    ++controller.allianceTaskNum;
    grantRewards(reply["award"]);
    tell(taskNews);
  };
  ask({.name = "daily.task.reward",
       .params = {{"id", wholeNumber(id)}, {"type", 0}},
       .succeeded = succeeded,
       .paidFor = id});
  noteClaim(id, false);
}

void DailyTaskController::claimBox(const std::string& number) {
  // Boxes share one key, whatever their number, so a claim for one also holds back a claim for
  // another.
  if (isAsked(box)) return;
  const auto succeeded = [number](const Value& reply) {
    // Only an empty number means today's box; a box with a number leaves boxState alone.
    if (number.empty() && reply.has("award")) tasks().boxState = 1;
    update(tasks().m_boxOpenIndex, reply["newDailyTaskBoxRewardState"]);
    grantRewards(reply["award"]);
    tell(boxNews, number);
  };
  ask({.name = box, .succeeded = succeeded, .paidFor = box});
  noteClaim(number.empty() ? tasks().boxId : "", true);
}

void DailyTaskController::goActTarget(const std::string& id) const {
  const auto* task = getDailyTaskInfo(id);
  if (!task) return;
  const std::int64_t kind = wholeNumber(task->gotype);
  // The target is copied before the popups close, so the jump afterwards needs neither the task
  // pointer nor the caller's id.
  const std::string target = task->go;
  closeAllPopups();
  CCCommonUtilsForLua::jumpToTarget(kind, target);
}

std::vector<DailyTaskInfo> DailyTaskController::getTasks() const {
  std::vector<DailyTaskInfo> current;
  // at would throw for an unknown id. It does not here, because initDailyTask lists only ids that
  // it has found in dtaskList, and nothing removes them from there.
  for (const auto& id : curTaskList) current.push_back(dtaskList.at(id));
  return current;
}

const DailyTaskInfo* DailyTaskController::getDailyTaskInfo(const std::string& id) const {
  // A task that is configured but not of today gives null. The pointer leads into the map, whose
  // entries stay where they are when others are added.
  return std::ranges::count(curTaskList, id) > 0 ? &dtaskList.at(id) : nullptr;
}

bool DailyTaskController::getNoFinishIconFlag() const {
  // Open tasks count as well as done ones, so this turns false only when all of today's tasks are
  // claimed or there are none.
  return std::ranges::any_of(curTaskList,
                             [&](const auto& id) { return dtaskList.at(id).state != DailyTaskInfo::Claimed; });
}

std::string DailyTaskController::getTodayBoxRewardId() const {
  const auto today = boxList.find(boxId);
  // An id without a configured box, such as the empty one before the first list, gives "".
  return today == boxList.end() ? "" : today->second;
}

void DailyTaskController::readInfo(const Value& reply) {
  dayEnd = GlobalDataCtr::getNextReset();
  allianceTaskNum = reply["allianceTaskNum"].integer();
  m_boxOpenIndex = reply["newDailyTaskBoxRewardState"].integer();
  // A reply without a list still renews the day's end and the points, but leaves tasks and today's
  // box as they were and posts no news.
  if (!reply.has("dailyTaskList")) return;
  initDailyTask(reply["dailyTaskList"]);
  boxId = reply["newDailyTaskBoxRewardId"].text();
  boxState = m_boxOpenIndex;
  tell(listNews);
}

void DailyTaskController::initDailyTask(const Value& list) {
  // Without configuration the former list stays and hasList is not set, so isKnown does not report
  // a list that could not be read.
  if (!loadConfiguration()) return;
  hasList = true;
  curTaskList.clear();
  for (const auto& told : list.items()) {
    const std::string id = told["id"].text();
    const auto task = dtaskList.find(id);
    // A task that the configuration does not know is left out, which keeps each listed id a key of
    // dtaskList.
    if (task == dtaskList.end()) continue;
    update(task->second.state, told["state"]);
    update(task->second.currPhase, told["num"]);
    update(task->second.type, told["type"]);
    // A task told twice takes the later figures but appears once, at its first place.
    if (std::ranges::count(curTaskList, id) == 0) curTaskList.push_back(id);
  }
}

bool DailyTaskController::loadConfiguration() {
  // Each table is read once and kept. One that came back empty is tried again at the next list.
  if (dtaskList.empty()) {
    for (const auto& [id, row] : CCCommonUtilsForLua::getGroupByKey("daily_task_client").entries()) {
      dtaskList.emplace(id, readTask(id, row));
    }
  }
  if (boxList.empty()) {
    for (const auto& [id, row] : CCCommonUtilsForLua::getGroupByKey("daily_task_box").entries()) {
      boxList.emplace(id, row["reward"].text());
    }
  }
  return !dtaskList.empty() && !boxList.empty();
}

namespace {

const HostFunction purge{"DailyTaskController.purge", DailyTaskController::purge};
const HostEvent unfinished{"funNoFinishIconFlag", [](Value& data, const std::string&) {
                             // The answer goes back inside the event's own data, so there is
                             // nowhere to put it unless that is a dictionary.
                             if (data.isDictionary()) data.set("ret", tasks().getNoFinishIconFlag());
                           }};
/// The game opens its own screen and waits for the tasks.
const HostEvent opened{"open_DailyTaskView", [](Value&, const std::string&) { DailyTaskController::requestTasks(); }};
const HostEvent older{"open_DailyTaskCommand", [](Value&, const std::string&) {}};
const PushEvent done{"push.daily.task.complete", [](const Value&) {
                       hint(getLang("167558"));
                       tell(DailyTaskController::doneNews);
                     }};

}  // namespace

}  // namespace kingdom
