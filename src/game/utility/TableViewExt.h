#pragma once

#include <functional>
#include <optional>

#include "engine/TableView.h"

namespace kingdom {

/// A scrolling list made from a record of plain functions. Indexes count from 0.
class TableViewExt : public Node {
 public:
  struct Params {
    Size size;  ///< of the window
    Direction direction = Direction::Horizontal;
    /// Makes a cell and fills it; may return null for an empty one.
    std::function<Ref<TableViewCell>(int index)> createFunc;
    /// Fills a cell that was used before.
    std::function<void(TableViewCell& cell, int index)> refreshFunc;
    std::optional<Size> cellSize;
    std::function<Size(TableView& table, int index)> cellSizeFunc;  ///< comes before `cellSize`
    int cellNum = 0;
    std::function<int()> numFunc;  ///< comes before `cellNum`; asked when the list is made and reloaded
    std::function<void(TableViewCell& cell)> touchFunc;
    std::function<void()> scrollFunc;  ///< only heard together with `touchFunc`
  };

  explicit TableViewExt(Params params);
  std::string_view kind() const override { return "TableViewExt"; }

  /// Back to the start of the list, with the count asked for again.
  virtual void reloadData();
  int getCellNum() const { return count; }
  Ref<TableViewCell> cellAtIndex(int index) const { return table->cellAtIndex(index); }
  /// Hands new data to the `refresh` of the cell at an index, when it is in view.
  template <class CellT, class Row>
  void reloadCell(int index, const Row& cellData) {
    if (const auto cell = std::dynamic_pointer_cast<CellT>(cellAtIndex(index))) cell->refresh(cellData);
  }

  /// A new count. The position stays only while the count does.
  virtual void resetListByNumChange(int num);
  /// A new count with the position moved by the change, unless `isArrange` is false.
  void resetCellNum(int num, bool bSetOffset = false, bool isArrange = true);
  /// A new count; what is on screen stays there when the end of the list has changed.
  void reArrangeCell(int num);
  /// Puts a position outside the bounds back to the nearer one.
  void checkOffsetRange();

  /// The size of what is scrolled, not of this node.
  Size getContentSize() const { return table->getScrollSize(); }
  /// The window as it was made.
  Size getViewSize() const { return params.size; }
  void setViewSize(Size size) { table->setViewSize(size); }
  Direction getDirection() const { return table->getDirection(); }
  void setDirection(Direction direction) { table->setDirection(direction); }
  Point getContentOffset() const { return table->getContentOffset(); }
  void setContentOffset(Point offset, bool animated = false) { table->setContentOffset(offset, animated); }
  void setContentOffsetInDuration(Point offset, double seconds) { table->setContentOffsetInDuration(offset, seconds); }
  Point minContainerOffset() const { return table->minContainerOffset(); }
  Point maxContainerOffset() const { return table->maxContainerOffset(); }
  const Ref<Node>& getContainer() const { return table->getContainer(); }
  Ref<TableViewCell> dequeueCell() { return table->dequeueCell(); }
  /// Whether the player can drag the list and touch its cells.
  void setTouchEnabled(bool enabled) { table->setTouchEnabled(enabled); }
  void setSwallowsTouches(bool swallows) { table->setSwallowsTouches(swallows); }
  void setBounceable(bool bounceable) { table->setBounceable(bounceable); }
  void unscheduleAllSelectors();

 protected:
  const Params params;

 private:
  void reloadWith(int num);

  Ref<TableView> table;
  int count;
  Size lastCellSize;
};

}  // namespace kingdom
