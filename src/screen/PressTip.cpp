#include "screen/PressTip.h"

namespace kingdom {

namespace {

bool contains(const WeakRef<Node>& node, Point point) {
  const auto there = node.lock();
  return there && there->containsWorldPoint(point);
}

}  // namespace

PressTip::PressTip(const Ref<Node>& area, std::function<Ref<Node>()> makeBubble, const Ref<Node>& clip)
    : area(area), clip(clip), clipped(clip != nullptr), makeBubble(std::move(makeBubble)) {
  setTouchEnabled(true);
  setSwallowsTouches(false);
}

bool PressTip::onTouchBegan(Point point) {
  removeAllChildren();
  if (!contains(area, point) || (clipped && !contains(clip, point))) return false;
  if (const auto bubble = makeBubble()) addChild(bubble);
  return true;
}

void PressTip::onTouchEnded(Point) { removeAllChildren(); }

}  // namespace kingdom
