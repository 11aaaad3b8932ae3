#pragma once

#include <optional>
#include <string>
#include <vector>

#include "CommonLib/Singleton.h"
#include "value/Value.h"

namespace kingdom {

/// Players call friends back: who has come back holds a code, and whoever enters it has called that friend. Its
/// activity is "57158".
class NewRecallController : public Singleton<NewRecallController> {
 public:
  // News of all this, of a claimed daily reward, and of an accepted code
  static constexpr const char* getDataInfoKey = "NewRecall.info.key";
  static constexpr const char* getRewardInfoKey = "NewRecall.accept.keys";
  static constexpr const char* addCodeInfoKey = "NewRecall.add.code";
  static constexpr const char* claimCommand = "newrecall.login.reward";
  static constexpr const char* codeCommand = "newrecall.input.code";

  /// A friend who has been called back.
  struct Friend {
    std::string name;
    std::string alliance;
  };
  struct Info {
    bool isTold = false;
    std::vector<Friend> friends;
    std::int64_t mostFriends = 0;
    std::string code;         ///< the player's own
    std::int64_t curDay = 0;  ///< from 1
    bool isTodayTaken = false;
    std::vector<Value> dailyRewards;  ///< as the server lists them
  };
  struct Task {
    std::string id;
    std::int64_t state = 0;
  };

  void initData(const Value& logIn);
  bool checkTimeRight() const;
  /// Until the event ends; "" when it doesn't run.
  std::string getLeftTime() const;
  /// Whether the player is one of those who have come back.
  bool isUnActivity() const { return userType == "0"; }
  /// Opens the player's side of the event while it runs.
  void openView() const;
  /// What the game wants, by its key; answers go into the data.
  void fireCommonEvent(const std::string& key, Value& data) const;

  static void getDataInfo();
  const Info& getInfo() const { return info; }
  static void getDailyReward();
  static void getDailyTask();
  /// Nothing until the server has told.
  const std::optional<std::vector<Task>>& getTaskInfo() const { return tasks; }
  static void addActivityCode(const std::string& code);

 private:
  void read(const Value& reply);
  void takeDailyReward(const Value& reply);

  std::string userType;      ///< "1" for who calls others; "" when the event isn't for the player
  std::int64_t endTime = 0;  ///< in seconds of the world's time
  Info info;
  std::optional<std::vector<Task>> tasks;
};

}  // namespace kingdom
