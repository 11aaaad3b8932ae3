#pragma once

#include <array>
#include <optional>

#include "engine/geometry.h"

namespace kingdom {

/// Where the sparks stand that follow a finger.
struct DrawTrail {
  Point head;
  std::optional<std::array<Point, 2>> between;  ///< they fill the gap that a fast finger leaves

  /// The head goes one step towards a finger that is further away, and else all the way.
  DrawTrail follow(Point finger, double step) const {
    const Point way = finger - head;
    const double distance = std::hypot(way.x, way.y);
    if (distance <= step || way.x == 0 || way.y == 0) return {finger, {}};
    const Point move = way * (step / distance);
    return {head + move, {{head + move * (1.0 / 3), head + move * (2.0 / 3)}}};
  }
};

}  // namespace kingdom
