#pragma once

#include <string>
#include <vector>

#include "game/controller/activityStage.h"
#include "value/Value.h"

namespace kingdom {

/// An event as it stands when the player looks.
struct ListedActivity {
  std::string id;
  ActivityStage stage = ActivityStage::Running;
  bool recommended = false;
  std::int64_t endTime = 0;
};
struct ActivityTabs {
  std::vector<std::string> running;  ///< the recommended ones first, and of each kind those that end first
  std::vector<std::string> others;
};
ActivityTabs sortIntoTabs(const std::vector<ListedActivity>& activities);

/// The same for the ids of a list; events that the game no longer holds are left out.
ActivityTabs readTabs(const Value& ids);

}  // namespace kingdom
