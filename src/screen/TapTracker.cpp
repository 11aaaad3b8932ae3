/*
 * Turns touches into taps on registered areas, or into answers to touches beside a body. In
 * TapTracker a press copies the area it hits into `pressed`, and the release runs that area's
 * callback only if the checks on place, distance, row and scrolling still hold. OutsideTouch
 * accepts every press and judges both points at the release.
 */
#include "screen/TapTracker.h"

#include <algorithm>
#include <cmath>

#include "engine/TableView.h"

namespace kingdom {

bool TapLimit::allows(Point press, Point release) const {
  const double x = std::abs(release.x - press.x);
  const double y = std::abs(release.y - press.y);
  // For a finger that goes 3 across and 4 up, Straight measures 5, EachAxis 4, UpAndDown 4 and
  // Sideways 3.
  const double moved = way == Straight   ? std::hypot(x, y)
                       : way == EachAxis ? std::max(x, y)
                                         : (way == UpAndDown ? y : x);
  return below ? moved < distance : moved <= distance;
}

TapTracker::TapTracker(TapLimit limit) : limit(limit) {
  setTouchEnabled(true);
  setSwallowsTouches(false);
}

void TapTracker::addArea(const Ref<Node>& area, std::function<void()> tapped, const Ref<Node>& clip) {
  // Whether there was a clip is kept beside the weak reference: once the clip has gone, the area
  // takes no touches, instead of counting as unclipped.
  if (area) areas.push_back({area, clip, clip != nullptr, false, std::move(tapped)});
}

void TapTracker::addButton(const Ref<Node>& button, std::function<void()> tapped, const Ref<Node>& clip) {
  if (button) areas.push_back({button, clip, clip != nullptr, true, std::move(tapped)});
}

bool TapTracker::Area::isThere() const {
  const auto area = node.lock();
  // A button has to be on screen itself, while for an area its parent is asked, so that a hidden
  // one still counts.
  const Node* seen = !area || isButton ? area.get() : area->getParent();
  return seen && seen->isOnScreen();
}

bool TapTracker::Area::contains(Point point) const {
  const auto area = node.lock();
  if (!area || !isThere() || !area->containsWorldPoint(point)) return false;
  const auto visible = clip.lock();
  return !clipped || (visible && visible->containsWorldPoint(point));
}

const TapTracker::Area* TapTracker::areaAt(Point point) const {
  for (auto area = areas.rbegin(); area != areas.rend(); ++area) {
    // The first hit ends the search even without a callback, which is how an area shields what
    // lies behind it.
    if (area->contains(point)) return area->tapped ? &*area : nullptr;
  }
  return nullptr;
}

void TapTracker::clearAreas() {
  areas.clear();
  letGo();
}

bool TapTracker::onTouchBegan(Point point) {
  const Area* area = areaAt(point);
  if (!area) return false;
  // A copy, since `areas` may be changed or cleared while the finger is down.
  pressed = *area;
  rows = rowsAround(*area->node.lock());
  press = point;
  if (held) held(true);
  return true;
}

std::optional<TapTracker::Area> TapTracker::letGo() {
  // Emptied before `held` is told, so that letting go again tells nothing.
  auto before = std::exchange(pressed, std::nullopt);
  if (before && held) held(false);
  return before;
}

/// Whether the finger moves a list around the area.
bool TapTracker::isScrolled(const Node& area) {
  const auto* list = area.ancestor<ScrollView>();
  return list && list->isDragging();
}

void TapTracker::onTouchMoved(Point point) {
  if (limit.wholeWay && !limit.allows(press, point)) letGo();
}

/// A list takes its rows off the stage for a moment when it shows them anew, so the finger stays on the area.
void TapTracker::onExit() {
  if (pressed && held) held(false);
}

void TapTracker::onTouchEnded(Point point) {
  const auto area = letGo();
  if (!area || !area->isThere() || !limit.allows(press, point)) return;
  // The same node may have come to stand for another row since the press.
  if (rowsAround(*area->node.lock()) != rows) return;
  if (limit.inside && !area->contains(point)) return;
  // A finite distance already tells a tap from a drag; without one, the list is asked whether it
  // is being dragged.
  if (std::isfinite(limit.distance) || !isScrolled(*area->node.lock())) area->tapped();
}

OutsideTouch::OutsideTouch(const Ref<Node>& body, Rule rule, std::function<void()> touched)
    : body(body), rule(rule), touched(std::move(touched)) {
  setTouchEnabled(true);
}

bool OutsideTouch::isOutside(Point point) const {
  const auto node = body.lock();
  return node && !node->containsWorldPoint(point);
}

bool OutsideTouch::onTouchBegan(Point point) {
  press = point;
  return true;
}

void OutsideTouch::onTouchEnded(Point point) {
  // Each check is dropped only for the rule that names the other end, so Both needs press and
  // release outside.
  if (rule.outside != When::Release && !isOutside(press)) return;
  if (rule.outside != When::Press && !isOutside(point)) return;
  if (rule.maxMove > 0 && !TapLimit{rule.maxMove}.allows(press, point)) return;
  const auto answer = touched;
  if (answer) answer();
}

}  // namespace kingdom
