/*
 * Shows or hides a tick on a tap; the row is asked whether it is on screen, because the tick
 * itself may be hidden.
 */
#include "screen/TickBox.h"

namespace kingdom {

TickBox::TickBox(const Ref<Node>& tick, const Ref<Node>& row) : tick(tick), row(row) { setTouchEnabled(true); }

bool TickBox::onTouchBegan(Point point) {
  const auto mark = tick.lock();
  const auto around = row.lock();
  return mark && around && around->isOnScreen() && mark->containsWorldPoint(point);
}

void TickBox::onTouchEnded(Point point) {
  // Repeating the test also ensures that the tick still exists.
  if (onTouchBegan(point)) tick.lock()->setVisible(!tick.lock()->isVisible());
}

}  // namespace kingdom
