/*
 * Turns a horizontal drag into a small shift of the strip and, at its end, perhaps a call of
 * turned. start keeps the first touch to measure the whole way, while last moves along for the
 * single steps.
 */
#include "game/hero/NewUI/HeroSwipe.h"

#include <cmath>

#include "engine/Engine.h"
#include "screen/centred.h"

namespace kingdom {

HeroSwipe::HeroSwipe(Ref<Node> area, Ref<Node> strip) : area(std::move(area)), strip(std::move(strip)) {
  setTouchEnabled(true);
  center();
}

void HeroSwipe::center() { strip->setPositionX(engine().getScreenSize().width / phoneLayoutScale() / 2); }

bool HeroSwipe::onTouchBegan(Point point) {
  if (!area->containsWorldPoint(point) || (isAllowed && !isAllowed(point))) return false;
  start = last = point.x;
  return true;
}

void HeroSwipe::onTouchMoved(Point point) {
  if (!area->containsWorldPoint(point)) return;
  const double step = point.x - last;
  last = point.x;
  const double tremble = phoneLayoutScale() > 1 ? 24 : 10;
  // At scale 1 a step of 20 shifts the strip by 4, while one of 10 is dropped.
  if (std::abs(step) > tremble) strip->setPositionX(strip->getPositionX() + step / phoneLayoutScale() / 5);
}

void HeroSwipe::onTouchEnded(Point point) {
  center();
  const double way = point.x - start;
  // A copy, so that the function outlives its own call even if that replaces turned or frees this
  // node.
  const auto tell = turned;
  // On a screen 640 wide the drag must be longer than 160.
  if (std::abs(way) > engine().getScreenSize().width / 4 && tell) tell(way > 0 ? -1 : 1);
}

void HeroSwipe::onTouchCancelled(Point) { center(); }

}  // namespace kingdom
