#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace kingdom {

/// A box that opens from so many points on.
struct PointBox {
  std::int64_t point = 0;
  std::string reward;  ///< id of what it holds
};
/// The four boxes of the daily tasks, as they are configured.
std::vector<PointBox> dailyTaskBoxes();

/// A bar with boxes at equal distances, which are opened one after another.
struct BoxBar {
  static constexpr double width = 486;

  double fill = 1;       ///< how far the bar reaches
  std::size_t open = 0;  ///< how many boxes have been opened
  bool canOpen = false;  ///< whether there are points enough for the next one
};
/// `opened` is how many points the last open box has cost.
BoxBar layBoxes(const std::vector<PointBox>& boxes, std::int64_t points, std::int64_t opened);

}  // namespace kingdom
