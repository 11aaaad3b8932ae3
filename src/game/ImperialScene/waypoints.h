#pragma once

#include <vector>

#include "engine/geometry.h"

namespace kingdom {

/// A straight way between two of the fixed points in the left part of the home city's map.
struct CityLine {
  Point from;
  Point to;
  Point middle() const { return {(from.x + to.x) / 2, (from.y + to.y) / 2}; }
};

/// They join all points into one net.
const std::vector<CityLine>& cityLines();

}  // namespace kingdom
