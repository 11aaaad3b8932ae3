/*
 * Turns a sideways drag into a change of page. A touch arms the swipe, the first move beyond 15
 * units disarms it and starts the slide, and pageChanging blocks others until the strip rests
 * again.
 */
#include "game/dragonWorldCup/PageSwipe.h"

#include <cmath>

#include "engine/Action.h"
#include "engine/Engine.h"

namespace kingdom {

PageSwipe::PageSwipe(Ref<Node> strip, std::function<void(int way)> turned, std::function<void()> show)
    : strip(std::move(strip)), turned(std::move(turned)), show(std::move(show)) {
  setTouchEnabled(true);
  setSwallowsTouches(false);
}

bool PageSwipe::onTouchBegan(Point point) {
  start = point.x;
  touching = true;
  return true;
}

void PageSwipe::onTouchMoved(Point point) {
  constexpr double PAGE_DIF_STANDRD_DISTANCE = 15;
  const double way = point.x - start;
  if (pageChanging || !touching || std::abs(way) <= PAGE_DIF_STANDRD_DISTANCE) return;
  touching = false;
  slide(way < 0 ? 1 : -1);
}

void PageSwipe::slide(int way) {
  const double width = engine().getScreenSize().width;
  const double y = strip->getPositionY();
  const auto at = [=](double screens) { return Point{screens * width, y}; };
  pageChanging = true;
  turned(way);
  // For the next page, way is 1: the strip's centre leaves to -0.5 screens, jumps to 1.5, gets its
  // new content there and comes in to 0.5.
  strip->runAction(sequence({moveTo(0.15, at(0.5 - way)), callFunc([this, way, at] {
                               strip->setPosition(at(0.5 + way));
                               show();
                             }),
                             moveTo(0.3, at(0.5)), callFunc([this] { pageChanging = false; })}));
}

}  // namespace kingdom
