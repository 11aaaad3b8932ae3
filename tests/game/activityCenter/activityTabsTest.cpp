/*
 * Checks how events are split into running ones and others, and the order within each tab, with
 * ids joined into one text so that a whole order is compared at once.
 */
#include "game/activityCenter/activityTabs.h"

#include <gtest/gtest.h>

namespace kingdom {
namespace {

std::string joined(const std::vector<std::string>& ids) {
  std::string all;
  for (const auto& id : ids) all += id;
  return all;
}

TEST(ActivityTabsTest, RecommendedOnesComeFirstAndOfEachKindThoseThatEndFirst) {
  using enum ActivityStage;
  const ActivityTabs tabs = sortIntoTabs({{"x", Coming, true, 1},
                                          {"A", Running, true, 500},
                                          {"B", Running, false, 100},
                                          {"C", Running, true, 300},
                                          {"y", Preparing, true, 0},
                                          {"D", Running, false, 100}});
  // C (300) precedes A (500) as both are recommended. B and D tie at 100 and keep their given
  // order.
  EXPECT_EQ(joined(tabs.running), "CABD");
  // The stage outranks the time: x is Coming and stands before y, which is Preparing, though y has
  // the smaller time.
  EXPECT_EQ(joined(tabs.others), "xy");
}

}  // namespace
}  // namespace kingdom
