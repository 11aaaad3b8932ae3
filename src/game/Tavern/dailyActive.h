#pragma once

#include <string>
#include <vector>

#include "CommonLib/Singleton.h"
#include "game/utility/gameConst.h"
#include "value/Value.h"

/// The day's activity, of which the game keeps all: items that bring points, and chests that points open.
namespace kingdom {

struct ActivityItem {
  Value record;  ///< by which the game knows it
  std::string id;
  std::string name;
  std::string icon;
  double times = 0;        ///< that it was done today
  double totalTimes = 0;   ///< that it counts for
  std::int64_t point = 0;  ///< for each time
  bool isLocked = false;
  std::string unlockLevel;
  bool isUnlocking = false;  ///< which the player has not seen yet
  bool isComplete = false;
  bool isNew = false;  ///< complete since the player last looked
};

struct ActivityChest {
  std::string key;
  std::int64_t point = 0;
  DailyBoxState state = BOX_UN_COMPLETE;
  Value reward;  ///< as the server lists it
};

namespace DailyActive {

/// Posted when the day's data have arrived, and when a chest has changed.
inline constexpr const char* dayNews = "DAILYQEUST_INIT";
inline constexpr const char* chestNews = "DAILYQEUST_BOX_INIT";

/// The one object of the game's controller.
Value controller();
Value itemRecord(const std::string& id);
ActivityItem readItem(const std::string& id);
/// In the order in which they are shown.
std::vector<std::string> itemIds();
/// From the lowest on.
std::vector<ActivityChest> chests();
ActivityChest findChest(const std::string& key);
/// Takes what a chest holds whose points are reached. It is asked for by `chestThing(key)` (`isAsked`).
void openChest(const std::string& key);
inline std::string chestThing(const std::string& key) { return "daily chest " + key; }

/// A chest on the bar, and from how many points on it opens.
struct Mark {
  double point = 0;
  double x = 0;
};
/// How far a bar reaches that passes each mark with its points.
double barWidth(const std::vector<Mark>& marks, double points);

/// What the game's guide has asked for last, so that its taps go to nothing else.
struct Guide : Singleton<Guide> {
  std::string key;
};
inline constexpr const char* chestStep = "DailyActive_guide1";
inline constexpr const char* itemStep = "DailyActive_guide2";
inline bool isGuided(const char* step) { return Guide::getInstance().key == step; }

}  // namespace DailyActive

}  // namespace kingdom
