/*
 * Turns two constant tables, points and pairs of their numbers, into the list of ways.
 */
#include "game/ImperialScene/waypoints.h"

#include <utility>

namespace kingdom {

namespace {

// The pairs below refer to these by position, so new points belong at the end.
constexpr Point points[] = {
    {-1903.8, 1886.9}, {-1609.5, 1731.6}, {-1314.7, 1878.6}, {-2035.4, 1661.0}, {-1894.3, 1588.8}, {-1001.8, 1719.5},
    {-1287.5, 1569.7}, {-750.7, 1597.5},  {-2172.2, 1590.9}, {-1310.1, 1288.5}, {-1575.8, 1155.5}, {-2056.1, 1967.4},
    {-1409.8, 1070.0}, {-1585.2, 1426.2}, {-1800.9, 1327.9}, {-2037.2, 1507.7}, {-562.7, 1504.7},  {-2159.2, 1737.6},
};

/// By the numbers of the points, counted from 1.
constexpr std::pair<int, int> ends[] = {
    {1, 2},  {1, 18}, {1, 12}, {2, 3},  {2, 5},  {2, 7},   {3, 6},   {4, 5},   {4, 18},  {4, 9},  {5, 14},
    {5, 16}, {6, 7},  {6, 8},  {7, 14}, {8, 17}, {10, 11}, {10, 14}, {11, 13}, {14, 15}, {16, 9},
};

}  // namespace

const std::vector<CityLine>& cityLines() {
  // Built on the first call and kept, so the returned reference stays valid.
  static const std::vector<CityLine> all = [] {
    std::vector<CityLine> lines;
    // The pair {1, 18} joins points[0] and points[17], with its middle at {-2031.5, 1812.25}.
    for (const auto& [from, to] : ends) lines.push_back({points[from - 1], points[to - 1]});
    return lines;
  }();
  return all;
}

}  // namespace kingdom
