#include "screen/ClippedBar.h"

namespace kingdom {

void ClippedBar::adopt(const Ref<Node>& bar) {
  auto* parent = bar->getParent();
  const Size size = bar->getContentSize();
  window = make<ClippingNode>(size);
  const Point anchor = bar->getAnchorPoint();
  window->setAnchorPoint({0, anchor.y});
  window->setPosition(bar->getPositionX() - anchor.x * size.width, bar->getPositionY());
  bar->removeFromParent();
  bar->setAnchorPoint({0, 0});
  bar->setPosition(0, 0);
  window->addChild(bar);
  parent->addChild(window);
}

void ClippedBar::setWidth(double width) {
  window->setContentSize({std::max(width, 0.0), window->getContentSize().height});
}

}  // namespace kingdom
