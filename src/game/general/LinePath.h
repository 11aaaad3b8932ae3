#pragma once

#include <compare>
#include <vector>

namespace kingdom {

/// A point of the grid that the lines between talents run on. The tier is 0 at a talent, 1 on the line that crosses
/// below it, and 2 at those that it opens.
struct GridPoint {
  int column = 0;
  int tier = 0;
  auto operator<=>(const GridPoint&) const = default;
};

/// A piece of a line from one point to the next.
struct PathLine {
  GridPoint start;
  GridPoint end;
  bool isOpen = false;  ///< drawn lit

  bool isVertical() const { return start.tier != end.tier; }
  bool operator==(const PathLine&) const = default;
};

/// A talent that a path leads to.
struct PathEnd {
  int column = 0;
  bool isOpen = false;
};

/// The lines from one talent to many, or from many to one, in the steps in which they reach out from the start. A piece
/// that several ways share is lit as the first of them.
std::vector<std::vector<PathLine>> linePath(const std::vector<int>& startColumns, const std::vector<PathEnd>& ends);

}  // namespace kingdom
