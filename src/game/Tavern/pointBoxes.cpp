/*
 * Reads the daily task boxes from the game's table and works out how far the bar is filled, how
 * many boxes are open and whether the next can be opened.
 */
#include "game/Tavern/pointBoxes.h"

#include "CommonLib/externPlus.h"
#include "game/controller/DailyTaskController.h"
#include "screen/fields.h"

namespace kingdom {

std::vector<PointBox> dailyTaskBoxes() {
  const Value rows = CCCommonUtilsForLua::getGroupByKey("daily_task_reward");
  std::vector<PointBox> boxes;
  if (rows.empty()) return boxes;
  for (const char* id : {"170510", "170511", "170512", "170513"}) {
    boxes.push_back({rows[id]["point"].integer(), getRewardBylevel(rows[id]["reward"].text())});
  }
  return boxes;
}

// Boxes lie evenly spaced whatever their points: at 10, 20, 30 and 40, 25 points fill 2.5 shares.
// The last argument is compared with points, so it is no index.
BoxBar layBoxes(const std::vector<PointBox>& boxes, std::int64_t points, std::int64_t opened) {
  const double share = BoxBar::width / static_cast<double>(boxes.size());
  BoxBar bar;
  std::int64_t reached = 0;
  for (std::size_t i = 0; i < boxes.size(); ++i) {
    const std::int64_t point = boxes[i].point;
    if (points < point) {
      bar.fill += ratio(static_cast<double>(points - reached), static_cast<double>(point - reached)) * share;
      break;
    }
    bar.fill = share * static_cast<double>(i + 1);
    if (opened >= point) bar.open = i + 1;
    reached = point;
  }
  // The count is checked first, as no next box exists once all are open.
  bar.canOpen = bar.open < boxes.size() && points >= boxes[bar.open].point;
  return bar;
}

}  // namespace kingdom
