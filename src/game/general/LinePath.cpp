/*
 * Works out the pieces of line between talents and the order in which they appear. join() files
 * each piece under its start point, and linePath() begins at the top and lets after() follow each
 * end to the pieces that start there.
 */
#include "game/general/LinePath.h"

#include <algorithm>
#include <cstdlib>
#include <map>

namespace kingdom {

namespace {

/// The pieces by the point where they begin.
using Grid = std::map<GridPoint, std::vector<PathLine>>;

void add(Grid& grid, const PathLine& line) {
  auto& lines = grid[line.start];
  if (std::ranges::find(lines, line.end, &PathLine::end) == lines.end()) lines.push_back(line);
}

// From column 1 to 3 this gives (1,0)-(1,1), (1,1)-(2,1), (2,1)-(3,1) and (3,1)-(3,2).
void join(Grid& grid, int from, const PathEnd& to) {
  constexpr std::int64_t widest = 100;  // columns, more than any tree has
  if (std::abs(std::int64_t{to.column} - from) > widest) return;
  add(grid, {{from, 0}, {from, 1}, to.isOpen});
  const int step = to.column > from ? 1 : -1;
  for (int column = from; column != to.column; column += step) add(grid, {{column, 1}, {column + step, 1}, to.isOpen});
  add(grid, {{to.column, 1}, {to.column, 2}, to.isOpen});
}

std::vector<PathLine> after(const Grid& grid, const std::vector<PathLine>& step) {
  std::vector<PathLine> next;
  for (const PathLine& line : step) {
    const auto lines = grid.find(line.end);
    if (lines != grid.end()) next.insert(next.end(), lines->second.begin(), lines->second.end());
  }
  return next;
}

}  // namespace

std::vector<std::vector<PathLine>> linePath(const std::vector<int>& startColumns, const std::vector<PathEnd>& ends) {
  // Many to many is refused: pieces could then run both ways between two columns, and the loop
  // below would go round without end.
  if (startColumns.empty() || ends.empty() || (startColumns.size() > 1 && ends.size() > 1)) return {};
  Grid grid;
  std::vector<PathLine> step;
  for (const int column : startColumns) {
    for (const PathEnd& end : ends) join(grid, column, end);
    step.push_back({{column, 0}, {column, 1}, ends[0].isOpen});
  }
  std::vector<std::vector<PathLine>> steps;
  for (; !step.empty(); step = after(grid, step)) steps.push_back(step);
  return steps;
}

}  // namespace kingdom
