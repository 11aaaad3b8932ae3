/*
 * Each press takes down the former bubble, checks the point against area and clip, and asks the
 * maker for a new bubble. Lifting the finger, leaving the stage or, above the finger, slipping too
 * far all end in `hide`.
 */
#include "screen/PressTip.h"

#include <limits>

#include "CommonLib/PopupBaseView.h"
#include "screen/TapTracker.h"

namespace kingdom {

namespace {

/// Layouts hide areas that only take touches, so what they lie in tells whether there is something to see.
bool contains(const WeakRef<Node>& node, Point point) {
  const auto there = node.lock();
  const Node* around = there ? there->getParent() : nullptr;
  return around && around->isOnScreen() && there->containsWorldPoint(point);
}

}  // namespace

PressTip::PressTip(const Ref<Node>& area, std::function<Ref<Node>()> makeBubble, const Ref<Node>& clip, Place place)
    : area(area), clip(clip), clipped(clip != nullptr), makeBubble(std::move(makeBubble)), place(place) {
  setTouchEnabled(true);
  setSwallowsTouches(false);
}

bool PressTip::onTouchBegan(Point point) {
  hide();
  // `clipped` remembers that a clip was given: once that clip is gone, the press is refused
  // instead of counting everywhere.
  if (!contains(area, point) || (clipped && !contains(clip, point))) return false;
  press = point;
  bubble = makeBubble();
  if (!bubble) return true;
  if (place == Place::AboveFinger) return showAbove(point);
  addChild(bubble);
  return true;
}

bool PressTip::showAbove(Point finger) {
  constexpr double margin = 10;
  auto* screen = ancestor<PopupBaseView>();
  if (!screen) return false;
  const Size size = bubble->getContentSize();
  const double left = size.width / 2 + margin;
  const double right = screen->getContentSize().width - left;
  const Point at = screen->convertToNodeSpace(finger);
  // A bubble 200 wide on a screen 640 wide has its x kept from 110 to 530. If it is too wide for
  // both margins, the left one wins.
  bubble->setPosition(std::max(left, std::min(at.x, right)), at.y + size.height / 2);
  // It hangs on the screen and not on this node, so `hide` removes it through its own parent.
  screen->addChild(bubble, std::numeric_limits<int>::max());
  return true;
}

void PressTip::onTouchMoved(Point point) {
  if (place == Place::AboveFinger && !TapLimit{slip}.allows(press, point)) hide();
}

void PressTip::hide() {
  if (const auto shown = std::exchange(bubble, nullptr)) shown->removeFromParent();
}

}  // namespace kingdom
