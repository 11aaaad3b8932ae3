/*
 * Splits touches between turning pages and scrolling within one, by the direction the finger takes
 * first.
 */
#include "game/utility/LeafedPages.h"

#include <cmath>

namespace kingdom {

void FingerWay::begin(Point point) {
  start = point;
  decided = Undecided;
}

FingerWay::Way FingerWay::way(Point point) {
  const Point gone = point - start;
  constexpr double far = 200;  // squared
  // The direction is fixed once the squared distance passes 200, about 14 points: (12, 8) gives
  // 208 and goes sideways, while an exact diagonal counts as upright.
  if (decided == Undecided && gone.x * gone.x + gone.y * gone.y > far)
    decided = std::abs(gone.x) > std::abs(gone.y) ? Sideways : Upright;
  return decided;
}

bool LeafedPages::onTouchBegan(Point point) {
  finger.begin(point);
  return TableViewCircle::onTouchBegan(point);
}

void LeafedPages::onTouchMoved(Point point) {
  if (!isFollowing() || !finger.isSideways(point)) return;
  if (turning) turning();
  TableViewCircle::onTouchMoved(point);
}

void LeafedPages::onTouchEnded(Point point) {
  // Without a sideways move the start point is passed on, so the carousel sees no distance and
  // doesn't turn.
  TableViewCircle::onTouchEnded(finger.isSideways(point) ? point : finger.getStart());
}

}  // namespace kingdom
