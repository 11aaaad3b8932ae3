#include "screen/ScrollColumn.h"

namespace kingdom {

ScrollColumn::ScrollColumn(Size box) : ScrollView(box), column(getContainer()->add(make<Node>())) {
  setBounceable(false);
  skip(0);
}

void ScrollColumn::place(const Ref<Node>& node, double x) {
  const double tall = node->getContentSize().height * node->getScaleY();
  node->setPosition(x, -height - (1 - node->getAnchorPoint().y) * tall);
  column->addChild(node);
  skip(tall);
}

Ref<Label> ScrollColumn::write(const std::string& text, const TextStyle& style) {
  const auto label = make<Label>(text, style.fontSize);
  label->setDimensions({style.width > 0 ? style.width : getViewSize().width, 0});
  label->setAlignment(style.align);
  label->setColor(style.color);
  return hang(label);
}

void ScrollColumn::skip(double room) {
  height += room;
  const Size box = getViewSize();
  const bool fits = height <= box.height;
  setScrollSize({box.width, fits ? box.height : height});
  column->setPosition(box.width / 2, fits ? (box.height + height) / 2 : height);
  setContentOffset(minContainerOffset());
  setTouchEnabled(!fits);
}

}  // namespace kingdom
