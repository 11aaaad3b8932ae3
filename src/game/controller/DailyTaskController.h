#pragma once

#include <map>
#include <string>
#include <vector>

#include "CommonLib/Singleton.h"
#include "value/Value.h"

namespace kingdom {

/// A daily task as it is configured, with how far the player is today.
struct DailyTaskInfo {
  enum State { Open = 0, Done = 1, Claimed = 2 };

  std::string id;
  std::string taskName;     ///< id of the text
  std::string description;  ///< id of the text, in which the target stands
  std::string icon;
  std::string taskReward;  ///< ids by the city's level
  std::string boxReward;   ///< id of what the special task pays
  std::string gotype;      ///< where it is done
  std::string go;
  std::int64_t maxPhase = 0;  ///< the target
  std::int64_t currPhase = 0;
  std::int64_t state = Open;
  std::int64_t type = 0;

  bool isSpecial() const { return type == 1; }
  std::string rewardId() const;
};

/// Today's tasks. Each reward that is taken counts for the boxes with points, which are opened one after another.
class DailyTaskController : public Singleton<DailyTaskController> {
 public:
  // Posted when the tasks have arrived, when a task has paid, and when a box has: with its number, or "" for today's
  // box
  static constexpr const char* listNews = "MSG_OPEN_DAILY_TASK";
  static constexpr const char* taskNews = "MSG_GET_REWARD_BACK";
  static constexpr const char* boxNews = "MSG_GET_BOX_REWARD_BACK";
  /// Posted when a task is done, of which only a new list tells more.
  static constexpr const char* doneNews = "msg_daily_task_done";

  static void requestTasks();
  /// Takes the reward of a task.
  static void claimTask(const std::string& id);
  /// Opens a box; which one is the server's to know.
  static void claimBox(const std::string& number = {});
  /// What a box is asked for by.
  static constexpr const char* box = "daily.task.box.reward";
  /// Leaves all screens for where a task is done.
  void goActTarget(const std::string& id) const;

  /// Whether the server has told of today's tasks.
  bool isKnown() const { return hasList; }
  /// When the day ends that it has told of last; 0 for none.
  std::int64_t getDayEnd() const { return dayEnd; }
  /// In the order of the server.
  std::vector<DailyTaskInfo> getTasks() const;
  /// Null for a task that is not of today.
  const DailyTaskInfo* getDailyTaskInfo(const std::string& id) const;
  /// Whether a reward is still to be had.
  bool getNoFinishIconFlag() const;
  /// The points that open the boxes.
  std::int64_t getTaskNumCompleted() const { return allianceTaskNum; }
  /// How many points the last open box has cost.
  std::int64_t getBoxRewardIndex() const { return m_boxOpenIndex; }
  /// Whether today's box has been opened.
  bool isBoxTaken() const { return boxState == 1; }
  /// Id of what today's box holds, or "".
  std::string getTodayBoxRewardId() const;

 private:
  void readInfo(const Value& reply);
  void initDailyTask(const Value& list);
  bool loadConfiguration();

  std::map<std::string, DailyTaskInfo> dtaskList;  ///< all that are configured
  std::vector<std::string> curTaskList;
  bool hasList = false;
  std::int64_t dayEnd = 0;
  std::map<std::string, std::string> boxList;  ///< what each day's box holds
  std::string boxId;
  std::int64_t boxState = 0;
  std::int64_t allianceTaskNum = 0;
  std::int64_t m_boxOpenIndex = 0;
};

/// The reward id for the level of the player's city out of "6;101|7;102": above the last level, the last one.
std::string getRewardBylevel(std::string_view text);

}  // namespace kingdom
