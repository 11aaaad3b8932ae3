#pragma once

#include <string>
#include <vector>

#include "CommonLib/Singleton.h"
#include "value/Value.h"

namespace kingdom {

/// Something to do for a player who has come back.
struct RecallTask {
  std::string id;  ///< also of its configured row
  std::int64_t num = 0;
  std::int64_t target = 1;
  bool isTaken = false;
  Value rewards;  ///< as the server lists them

  bool isDone() const { return num >= target; }
};

/// Welcomes players who have come back: a reward on each of seven days, and tasks. Its activity is "57150".
class RecallController : public Singleton<RecallController> {
 public:
  static constexpr const char* activityId = "57150";
  static constexpr std::int64_t days = 7;

  // News of the daily rewards and of the tasks, and of what was claimed of them
  static constexpr const char* dataNews = "msg_recall_data_back";
  static constexpr const char* rewardNews = "msg_recall_rwd_end";
  static constexpr const char* taskNews = "msg_recall_task_data_back";
  static constexpr const char* taskRewardNews = "msg_recall_task_rwd_back";
  static constexpr const char* claimCommand = "region.recall.receive";

  void initServerData(const Value& logIn);
  std::int64_t getEndTime() const { return endTime; }
  bool isRecallOpen() const;
  /// Whether a day's reward can be claimed now.
  bool isCanRwdToday() const;

  // The daily rewards
  static void startGetData();
  void startRwd() const;
  std::int64_t getReceiveNums() const { return receiveNums; }
  bool hasData() const { return !rewards.empty(); }
  /// Of a day from 1 on; nothing when the server has told of none.
  Value getRwdDataByDay(std::int64_t day) const;

  // The tasks
  static void startGetTaskData();
  static void startRwdTask(const std::string& id);
  /// Those whose reward is still to be taken come first.
  std::vector<RecallTask> getSortedTasks() const;
  std::int64_t getReceiveTaskCnt() const;
  /// How many claimed tasks bring the event's bonus; 0 for none.
  static std::int64_t getTaskNeedFinishCntToGetBuff();
  bool isSpecialTask() const { return hasBonus; }

 private:
  void claim(const Value& reply, std::int64_t askedAt);
  void readTasks(const Value& reply);
  void claimTask(const Value& reply);

  std::int64_t endTime = 0;  ///< in seconds of the server's time, like the next
  std::int64_t lastRwdTime = 0;
  std::int64_t receiveNums = days;  ///< nothing to claim until the server says otherwise
  Value rewards;
  std::vector<RecallTask> tasks;
  bool hasBonus = false;
};

}  // namespace kingdom
