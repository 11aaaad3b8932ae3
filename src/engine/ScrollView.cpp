/*
 * Moves a container behind a window, by finger, by code or by a gliding action. The container's
 * position is the offset itself, and jumps and glides both reach it through place, which reports
 * the change. A touch remembers where it and the offset began, each move is reckoned from there,
 * and the end of the touch decides on a tap and glides back what was dragged beyond the bounds.
 */
#include "engine/ScrollView.h"

#include "engine/Action.h"

namespace kingdom {

namespace {

constexpr double dragDistance = 10;
/// Further to the side than a thumb slips, the finger means the page on which the list stands.
constexpr double slipDistance = 40;
constexpr double glideSeconds = 0.15;

/// Moves the container through the view, so that every step is noticed.
class Glide : public Action {
 public:
  Glide(std::function<void(Point)> place, Point from, Point to, double seconds)
      : place(std::move(place)), from(from), to(to), length(toMicroseconds(seconds)) {}
  void restart() override { passed = 0; }
  Microseconds step(Node&, Microseconds time) override {
    // Placing the container calls the scroll handler, which may stop this glide and drop the last
    // Ref to it.
    const auto alive = refTo(*this);
    passed += time;
    // A length of 0 ends in the first step and is never divided by.
    const double part = passed >= length ? 1 : static_cast<double>(passed) / static_cast<double>(length);
    place(part == 1 ? to : from + (to - from) * part);
    // Returns the time it did not need: a glide of 150000 microseconds that has come to 160000
    // gives back 10000.
    return passed >= length ? passed - length : unfinished;
  }

 private:
  std::function<void(Point)> place;
  Point from;
  Point to;
  Microseconds length;
  Microseconds passed = 0;
};

}  // namespace

ScrollView::ScrollView(Size viewSize, Direction direction) : container(make<Node>()), direction(direction) {
  Node::setContentSize(viewSize);
  // As large as the window at first, so there is nothing to scroll until setScrollSize is called.
  container->setContentSize(viewSize);
  addChild(container);
  setTouchEnabled(true);
}

ScrollView::~ScrollView() = default;

void ScrollView::setViewSize(Size size) { Node::setContentSize(size); }

void ScrollView::setScrollSize(Size size) { container->setContentSize(size); }

Point ScrollView::minContainerOffset() const {
  const Size view = getViewSize();
  const Size content = getScrollSize();
  // Only x is capped at 0. A window 300 high gives -200 for content of 500, and 100 for content of
  // 200, which so stands at the top.
  return {std::min(0.0, view.width - content.width * container->getScaleX()),
          view.height - content.height * container->getScaleY()};
}

// Takes the lower bound for y when that is above 0, so a short list has one place and the upper
// bound never falls below the lower, as std::clamp requires.
Point ScrollView::maxContainerOffset() const { return {0, std::max(0.0, minContainerOffset().y)}; }

Point ScrollView::bounded(Point offset) const {
  const Point low = minContainerOffset();
  const Point high = maxContainerOffset();
  return {std::clamp(offset.x, low.x, high.x), std::clamp(offset.y, low.y, high.y)};
}

bool ScrollView::keepsTouchFrom(const Node& other) const {
  if (!other.followsLists()) return true;
  // Only a node around this view that follows lists gets to hear the touch; one that lies
  // elsewhere is kept out like any other.
  const Node* outer = getParent();
  while (outer && outer != &other) outer = outer->getParent();
  return !outer;
}

void ScrollView::place(Point offset) {
  // No report without a change, so a handler that sets the same offset again does not call itself
  // endlessly.
  if (offset == getContentOffset()) return;
  container->setPosition(offset);
  didScroll();
}

void ScrollView::didScroll() {
  // A copy, since the handler may replace itself while it runs.
  const auto handler = scrolled;
  if (handler) handler();
}

void ScrollView::setContentOffset(Point offset, bool animated) {
  if (animated) return setContentOffsetInDuration(offset, glideSeconds);
  // A glide left running would pull the container away again with its next step.
  if (gliding) container->stopAction(std::exchange(gliding, nullptr));
  place(bounceable ? offset : bounded(offset));
}

void ScrollView::setContentOffsetInDuration(Point offset, double seconds) {
  if (gliding) container->stopAction(gliding);
  // The bounds are applied once, at the start; a later change of size does not move the target.
  const Point target = bounceable ? offset : bounded(offset);
  gliding = container->runAction(
      make<Glide>([this](Point at) { place(at); }, getContentOffset(), target, std::max(seconds, 0.0)));
}

void ScrollView::clampOffset() { setContentOffset(bounded(getContentOffset())); }

bool ScrollView::onTouchBegan(Point point) {
  if (!containsWorldPoint(point)) return false;
  // A finger put down holds a gliding list where it is, and offsetStart is then read from a
  // container at rest.
  if (gliding) container->stopAction(std::exchange(gliding, nullptr));
  touchStart = point;
  offsetStart = getContentOffset();
  dragging = false;
  return true;
}

void ScrollView::onTouchMoved(Point point) {
  // Measured in the space of this view, as the offset is: at scale 2 a finger that goes 30 world
  // points moves the list by 15.
  Point way = convertToNodeSpace(point) - convertToNodeSpace(touchStart);
  const Point room = maxContainerOffset() - minContainerOffset();  // a list that can't move isn't dragged
  if (direction == Direction::Horizontal || room.y <= 0) way.y = 0;
  if (direction == Direction::Vertical || room.x <= 0) way.x = 0;
  // Counts only until the drag has begun; after that the list follows smaller ways too, even back
  // to the start.
  if (!dragging && std::hypot(way.x, way.y) < dragDistance) return;
  dragging = true;
  setContentOffset(offsetStart + way);
}

bool ScrollView::isTap(Point release) const {
  if (!containsWorldPoint(release)) return false;
  const Point way = release - touchStart;
  // A drag rules out a tap. Movement across the list never starts one, so it has its own limit: 30
  // points to the side still tap, 45 do not.
  if (tapSlip <= 0) return !dragging && std::hypot(way.x, way.y) < slipDistance;
  // With a slip set, only the way along the list counts, and for Both that is y.
  return std::abs(direction == Direction::Horizontal ? way.x : way.y) <= tapSlip;
}

void ScrollView::onTouchEnded(Point point) {
  // Asked before onTouchCancelled, which clears dragging.
  const bool isTapped = isTap(point);
  // Follows the pressed content: put down at y 100 on an unscaled list that has since moved by 12,
  // it is now at 112. Taken before the glide back can start.
  const Point pressed = convertToWorldSpace(convertToNodeSpace(touchStart) + getContentOffset() - offsetStart);
  if (dragging) onTouchCancelled(point);
  if (isTapped) tapped(pressed);
}

void ScrollView::onTouchCancelled(Point) {
  dragging = false;
  if (const Point inside = bounded(getContentOffset()); inside != getContentOffset()) setContentOffset(inside, true);
}

}  // namespace kingdom
