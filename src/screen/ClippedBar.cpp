/*
 * Cuts a bar off by moving it into a clipping window and changing that window's width, so the
 * picture is never squeezed. adopt must come first, with a bar that already has a parent.
 */
#include "screen/ClippedBar.h"

namespace kingdom {

void ClippedBar::adopt(const Ref<Node>& adopted, From end) {
  bar = adopted;
  from = end;
  // Read before the bar is taken out, as it has no parent afterwards.
  auto* parent = bar->getParent();
  const Rect place = bar->getBoundingBox();
  whole = place.size;
  window = make<ClippingNode>(whole);
  window->setAnchorPoint({from == From::Right ? 1.0 : 0.0, 0});
  window->setPosition(from == From::Right ? place.right() : place.left(), place.bottom());
  bar->removeFromParent();
  bar->setAnchorPoint({bar->getScaleX() < 0 ? 1.0 : 0.0, 0});  // a mirrored one grows to the other side
  bar->setPosition(0, 0);
  window->addChild(bar);
  parent->addChild(window);
}

void ClippedBar::setWidth(double width) {
  width = std::max(width, 0.0);
  window->setContentSize({width, window->getContentSize().height});
  // The window is held by its right edge, so the bar moves against it to stand still on the
  // screen: of 200 with a width of 50, it goes to -150 and its last 50 show.
  if (from == From::Right) bar->setPositionX(width - whole.width);
}

}  // namespace kingdom
