#pragma once

#include <string>
#include <vector>

#include "CommonLib/Singleton.h"
#include "screen/Reward.h"

namespace kingdom {

/// The task of one day. Days count from 0, and the player sees them from 1.
struct NDaysQuestInfo {
  std::string taskId;
  bool isComplete = false;
  std::int64_t nowNum = 0;
  std::int64_t index = 0;  ///< of its day
  std::vector<Reward> reward;
  std::int64_t addMulti = 0;  ///< how often its rewards have been added once more

  std::string getName() const;
  /// What is to do, on two lines.
  std::string getDesc() const;
  std::string getIcon() const;
  /// How much of it is done, from 0 to 1.
  double getCurPro() const;
};

/// A task a day for some days, and then a day on which the rewards of all that are complete can be claimed. Cards make
/// a past day complete and double a complete one.
class NDaysQuestController : public Singleton<NDaysQuestController> {
 public:
  // News of the tasks, of the claim, and of a card; the last with the day.
  static constexpr const char* dataNews = "msg_NDays_endGetData";
  static constexpr const char* claimNews = "msg_NDaysQuestController_endGetRwd";
  static constexpr const char* cardNews = "msg_NDays_data_operate_back";
  static constexpr const char* claimCommand = "target.task.receive";

  static constexpr const char* doubleCard = "211582";
  static constexpr const char* makeUpCard = "211581";

  static void startGetData();
  static void startGetRwd();
  /// Uses the card that is of use on a day. False when none is.
  bool startOperateIdxInfo(std::int64_t day) const;
  /// Leads to where the task of a day is done.
  void goActTarget(std::int64_t day) const;

  std::int64_t getDaySum() const { return daySum; }      ///< the days with tasks; the reward day follows them
  std::int64_t getTodayIndex() const { return dayNow; }  ///< as large on the reward day
  bool isReceiveRwd() const { return isClaimed; }
  /// Null for a day without a task.
  const NDaysQuestInfo* getDataByIndex(std::int64_t day) const;
  bool isAllComplete() const { return getAllBuqianIndex().empty(); }
  /// The days whose tasks are not complete.
  std::vector<std::int64_t> getAllBuqianIndex() const;
  /// What all complete days give together.
  std::vector<Reward> getAllObtainedRwdData() const;

 private:
  void read(const Value& reply);
  void claim(const Value& reply);

  std::vector<NDaysQuestInfo> data;
  bool isClaimed = true;
  std::int64_t daySum = 0;
  std::int64_t dayNow = 0;
};

}  // namespace kingdom
