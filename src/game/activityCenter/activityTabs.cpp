/*
 * Splits events into those that run, sorted by recommendation and end, and all others, which keep
 * the order they came in. readTabs() looks the events up, and sortIntoTabs() works on plain
 * records without the controller.
 */
#include "game/activityCenter/activityTabs.h"

#include <algorithm>
#include <tuple>

#include "game/controller/ActivityController.h"
#include "game/controller/ActivityEventObj.h"

namespace kingdom {

ActivityTabs sortIntoTabs(const std::vector<ListedActivity>& activities) {
  ActivityTabs tabs;
  std::vector<ListedActivity> running;
  for (const auto& activity : activities) {
    if (activity.stage == ActivityStage::Running) {
      running.push_back(activity);
    } else {
      tabs.others.push_back(activity.id);
    }
  }
  // False sorts before true, hence the negation. Recommended events ending at 300 and 200 and a
  // plain one ending at 100 come out as 200, 300, 100. Equal ones keep the game's order, as the
  // sort is stable.
  std::ranges::stable_sort(running, {},
                           [](const auto& activity) { return std::tuple(!activity.recommended, activity.endTime); });
  for (const auto& activity : running) tabs.running.push_back(activity.id);
  return tabs;
}

ActivityTabs readTabs(const Value& ids) {
  std::vector<ListedActivity> activities;
  for (const auto& id : ids.items()) {
    const Value activity = ActivityController::getActObj(id);
    if (!activity) continue;
    activities.push_back({.id = id.text(),
                          .stage = ActivityEventObj::getCurActivityStageAndLeftTime(activity).stage,
                          .recommended = activity.getProperty("recommend").integer() == 1,
                          .endTime = activity.getProperty("endTime").integer()});
  }
  return sortIntoTabs(activities);
}

}  // namespace kingdom
