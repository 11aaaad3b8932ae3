#pragma once

#include <cmath>
#include <optional>

#include "engine/Node.h"

namespace kingdom {

/// Whether a touch lies on a node, edges included. Whether the node can be seen does not matter; a missing node or one
/// without a parent has no place to touch.
inline bool touchInside(const Ref<Node>& node, Point touch) { return node && node->containsWorldPoint(touch); }
inline bool touchInside(const Ref<Node>& node, double x, double y) { return touchInside(node, Point{x, y}); }
inline bool isTouchInside(const Ref<Node>& node, Point touch) { return touchInside(node, touch); }
inline bool isTouchInside(const Ref<Node>& node, double x, double y) { return touchInside(node, Point{x, y}); }

/// How far a finger may slip on each axis and still tap.
inline constexpr double tapDistance = 18;

/// Whether a release is a tap of that press. Without a press it is none.
inline bool isTouchTriggered(Point release, std::optional<Point> press, double distance = tapDistance) {
  return press && std::abs(release.x - press->x) <= distance && std::abs(release.y - press->y) <= distance;
}
/// The same for lists that scroll sideways: only the height counts.
inline bool isTouchTriggered(Point release, double pressY, double distance = tapDistance) {
  return std::abs(release.y - pressY) <= distance;
}

inline double ccpSquareDistance(Point a, Point b) {
  const Point way = a - b;
  return way.x * way.x + way.y * way.y;
}
inline double ccpDistance(Point a, Point b) { return std::sqrt(ccpSquareDistance(a, b)); }

}  // namespace kingdom
