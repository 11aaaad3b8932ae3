/*
 * Stacks nodes downwards inside one inner node, whose origin is the top of the column. `height` is
 * the depth filled so far and thus the place of the next node. Each addition ends in skip, which
 * fits the scroll size, the column's position and the touch switch to the new depth.
 */
#include "screen/ScrollColumn.h"

namespace kingdom {

ScrollColumn::ScrollColumn(Size box, WhileShort stands)
    : ScrollView(box), column(getContainer()->add(make<Node>())), stands(stands) {
  setBounceable(false);
  skip(0);
}

void ScrollColumn::place(const Ref<Node>& node, double x) {
  const double tall = node->getContentSize().height * node->getScaleY();
  // The top edge has to lie at -height whatever the anchor: at height 100, a node 40 tall with its
  // anchor at 0.5 is set at -120 and covers -100 to -140.
  node->setPosition(x, -height - (1 - node->getAnchorPoint().y) * tall);
  column->addChild(node);
  skip(tall);
}

void ScrollColumn::hangRows(const std::vector<Ref<Node>>& cells, std::size_t inRow, double pitch) {
  // inRow must be above 0, or the loop would not advance.
  for (std::size_t first = 0; first < cells.size(); first += inRow) {
    const std::size_t count = std::min(inRow, cells.size() - first);
    const auto row = make<Node>();
    row->setContentSize({0, pitch});
    for (std::size_t i = 0; i < count; ++i) {
      const auto& cell = cells[first + i];
      if (cell)
        row->add(cell)->setPosition((static_cast<double>(i) - static_cast<double>(count - 1) / 2) * pitch, pitch / 2);
    }
    hang(row);
  }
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
  const bool isCentred = fits && stands == InTheMiddle;
  // In a box 300 high, a column of 100 has its top at 200 when centred, otherwise at 300.
  column->setPosition(box.width / 2, isCentred ? (box.height + height) / 2 : std::max(box.height, height));
  setContentOffset(minContainerOffset());
  setTouchEnabled(!fits);
}

}  // namespace kingdom
