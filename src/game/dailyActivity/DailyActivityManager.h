#pragma once

#include <map>
#include <string>
#include <vector>

#include "CommonLib/Singleton.h"
#include "value/Object.h"

namespace kingdom {

/// The features that the daily hub leads to, as its table names them.
inline constexpr const char* DAILY_REWARD = "1";
inline constexpr const char* DAILY_LOTTERY = "2";
inline constexpr const char* DAILY_ACTIVE_REWARD = "3";
inline constexpr const char* DAILY_ACTIVITY = "4";
inline constexpr const char* DAILY_NEWBEE_REWARD = "5";
inline constexpr const char* DAILY_WISH = "6";
inline constexpr const char* DAILY_TIME_REWARD = "7";
inline constexpr const char* DAILY_GROUWTH_FUND = "8";
inline constexpr const char* DAILY_GOLD_VOW = "9";
inline constexpr const char* DAILY_NEW_BEE = "10";
inline constexpr const char* TIME_LIMIT_BUFF = "11";
inline constexpr const char* ACTIVITY_THREE_YEAR = "12";

/// A shortcut of the hub, and how things stood in its feature when the player looked.
struct DailyEntry {
  std::string id;
  std::string type;
  std::string order;
  std::string pic;
  // Ids of texts
  std::string name;
  std::string tips;
  std::string finish_tips;

  bool enable = false;  ///< there is something for the player to do
  bool finish = false;  ///< it is done for today
};

/// Knows what the daily hub lists and whether any of it waits for the player.
class DailyActivityManager : public Singleton<DailyActivityManager> {
 public:
  /// The entries as things stand now, in the order of the hub.
  std::vector<Ref<DailyEntry>> getActivityData();
  /// Whether the player has something to do in any of them.
  bool showTip();
  /// Opens the feature of an entry. True when there is still something to do.
  bool gotoSystem(const std::string& type);

  /// Notes the events that run. True while the player has not visited the activity centre since one of them started.
  bool signActivity();
  /// The player has visited it.
  void unsignActivitys();

 private:
  std::map<std::string, bool> isActivityNew;  ///< by id, of all events that have been seen to run
};

}  // namespace kingdom
