#pragma once

#include <deque>
#include <functional>

#include "engine/TableView.h"

namespace kingdom {

/// A scrolling grid: each cell of the table holds a row, or a column, of grids, which are used again.
class TableViewMultiCol : public Node {
 public:
  struct Delegate {
    std::function<Size(int cellIndex)> gridSizeForTable;  ///< the same for every index
    std::function<int()> numberOfGridsInCell;
    std::function<int()> numberOfCellsInTableView;
    /// The grid of an item, best a dequeued one that is filled again; null past the end.
    std::function<Ref<TableViewCell>(TableViewMultiCol& list, int gridIndex)> gridAtIndex;
  };

  explicit TableViewMultiCol(Size viewSize);
  std::string_view kind() const override { return "TableViewMultiCol"; }

  void setDelegate(Delegate value) { delegate = std::move(value); }
  void setDirection(Direction value);
  void setVerticalFillOrder(FillOrder order) { table->setVerticalFillOrder(order); }
  void reloadData();
  /// A grid that is free to be filled again, or null.
  Ref<TableViewCell> dequeueGrid();

  /// Whether the player can drag the list.
  void setTouchEnabled(bool enabled) { table->setTouchEnabled(enabled); }
  void setSwallowsTouches(bool swallows) { table->setSwallowsTouches(swallows); }
  void setContentOffset(Point offset, bool animated = false) { table->setContentOffset(offset, animated); }
  Point getContentOffset() const { return table->getContentOffset(); }
  Point minContainerOffset() const { return table->minContainerOffset(); }
  const Ref<Node>& getContainer() const { return table->getContainer(); }
  /// The size of what is scrolled, not of this node.
  Size getContentSize() const { return table->getScrollSize(); }

 private:
  bool isHorizontal() const { return direction == Direction::Horizontal; }
  Size cellSize(int index) const;
  Ref<TableViewCell> fill(int index);

  Ref<TableView> table;
  Direction direction = Direction::Vertical;
  Delegate delegate;
  std::deque<Ref<TableViewCell>> freed;
};

}  // namespace kingdom
