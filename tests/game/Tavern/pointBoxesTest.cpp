/*
 * Checks the arithmetic of two reward bars: layBoxes, whose boxes are opened in order, and
 * DailyActive::barWidth, whose chests stand at given places.
 */
#include "game/Tavern/pointBoxes.h"

#include <gtest/gtest.h>

#include "game/Tavern/dailyActive.h"

namespace kingdom {
namespace {

TEST(PointBoxesTest, BoxesAreOpenedOneAfterAnother) {
  // The last box's 8 points fill the bar to 486, so 3 points give 486 * 3 / 8 = 182.25. Zero
  // points still give 1, and 9 stop at 486.
  const std::vector<PointBox> boxes{{2}, {4}, {6}, {8}};
  const struct {
    std::int64_t points, opened;
    double fill;
    std::size_t open;
    bool canOpen;
  } cases[] = {{0, 0, 1, 0, false},
               {3, 0, 182.25, 0, true},
               {8, 4, 486, 2, true},
               {3, 2, 182.25, 1, false},
               {9, 8, 486, 4, false}};
  for (const auto& row : cases) {
    const BoxBar bar = layBoxes(boxes, row.points, row.opened);
    EXPECT_DOUBLE_EQ(bar.fill, row.fill) << row.points;
    EXPECT_EQ(bar.open, row.open) << row.points;
    EXPECT_EQ(bar.canOpen, row.canOpen) << row.points;
  }
}

TEST(PointBoxesTest, TheBarPassesEachChestWithItsPoints) {
  const std::vector<DailyActive::Mark> chests{{20, 70}, {40, 182}, {60, 294}};
  EXPECT_DOUBLE_EQ(DailyActive::barWidth(chests, 0), 0);
  // The chest at 70 is reached at 70 + 44 = 114; 30 points are halfway to the next, 114 + 112 / 2
  // = 170.
  EXPECT_DOUBLE_EQ(DailyActive::barWidth(chests, 20), 114);
  EXPECT_DOUBLE_EQ(DailyActive::barWidth(chests, 30), 170);
  EXPECT_DOUBLE_EQ(DailyActive::barWidth({}, 30), 44);
}

}  // namespace
}  // namespace kingdom
