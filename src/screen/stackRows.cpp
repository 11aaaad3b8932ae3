/*
 * Fills a scroll view anew with rows, from the top down: three rows of 50 stand at 100, 50 and 0.
 */
#include "screen/stackRows.h"

#include "screen/scrollDown.h"

namespace kingdom {

void stackRows(ScrollView& list, const std::vector<Ref<Node>>& rows, double height, TableView::Offset offset) {
  // Read first, since the new size changes where the top is.
  const double scrolled = scrolledDown(list);
  Node& place = *list.getContainer();
  place.removeAllChildren();
  double top = height * static_cast<double>(rows.size());
  list.setScrollSize({list.getViewSize().width, top});
  for (const auto& row : rows) place.add(row)->setPositionY(top -= height);
  scrollDown(list, offset == TableView::Offset::Keep ? scrolled : 0);
}

}  // namespace kingdom
