/*
 * Turns a finger's movement into angles for a wheel that the listener rotates. The press notes
 * point, angle and time, the first clear movement fixes axis and sense, and later angles are
 * reckoned from the press. `angle` and `turned` have to be set before the first touch; `flung` may
 * stay empty.
 */
#include "screen/WheelDrag.h"

#include <cmath>

#include "game/utility/utilityFunc.h"

namespace kingdom {

WheelDrag::WheelDrag(const Ref<Node>& wheel) : wheel(wheel) {
  setTouchEnabled(true);
  setSwallowsTouches(false);
}

bool WheelDrag::onTouchBegan(Point point) {
  const auto area = wheel.lock();
  const auto stands = angle();
  if (!area || !stands || !area->containsWorldPoint(point)) return false;
  press = point;
  pressAngle = *stands;
  pressTime = getTimeStamp();
  axis = Axis::Undecided;
  return true;
}

void WheelDrag::onTouchMoved(Point point) {
  constexpr double degreesPerPoint = 270.0 / 640;
  if (axis == Axis::Undecided) return decide(point);
  // A drag of 64 points turns the wheel by 27 degrees.
  turned(pressAngle + offset(point) * degreesPerPoint * way);
}

void WheelDrag::onTouchEnded(Point point) {
  constexpr double flick = 250;
  const bool isQuick = getTimeStamp() == pressTime;
  if (axis == Axis::Undecided || !isQuick || std::abs(offset(point)) < flick) return;
  // `way` is the sense of a positive offset, so a flick the other way reverses it for direction().
  if (offset(point) < 0) way = -way;
  const auto tell = flung;
  if (tell) tell();
}

/// A finger turns the side of the wheel that it lies on.
void WheelDrag::decide(Point point) {
  constexpr double slip = 30;
  const Point moved = point - press;
  const auto area = wheel.lock();
  if (!area || std::hypot(moved.x, moved.y) <= slip) return;
  const Point start = area->convertToNodeSpace(press);
  const Size size = area->getContentSize();
  const bool isHorizontal = std::abs(moved.x) > std::abs(moved.y);
  axis = isHorizontal ? Axis::Horizontal : Axis::Vertical;
  // Clockwise is to the right above the middle of the wheel and upwards on its left side.
  way = (isHorizontal ? start.y > size.height / 2 : start.x < size.width / 2) ? 1 : -1;
}

double WheelDrag::offset(Point point) const { return axis == Axis::Horizontal ? point.x - press.x : point.y - press.y; }

}  // namespace kingdom
