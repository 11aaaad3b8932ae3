#include "screen/stackRows.h"

namespace kingdom {

void stackRows(ScrollView& list, const std::vector<Ref<Node>>& rows, double height, TableView::Offset offset) {
  const double scrolled = list.getContentOffset().y - list.minContainerOffset().y;
  Node& place = *list.getContainer();
  place.removeAllChildren();
  double top = height * static_cast<double>(rows.size());
  list.setScrollSize({list.getViewSize().width, top});
  for (const auto& row : rows) place.add(row)->setPositionY(top -= height);
  list.setContentOffset(list.minContainerOffset() + Point{0, offset == TableView::Offset::Keep ? scrolled : 0});
  list.clampOffset();
}

}  // namespace kingdom
