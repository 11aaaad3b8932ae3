/*
 * Builds a grid from a table whose cells each hold a row or column of smaller cells. When the
 * table needs a cell, fill() empties a used one, queues its grids in freed and asks the delegate
 * for the new ones, which can draw on that queue through dequeueGrid(). The delegate has to be set
 * before the first reload for anything to appear.
 */
#include "game/utility/TableViewMultiCol.h"

namespace kingdom {

TableViewMultiCol::TableViewMultiCol(Size viewSize) : table(make<TableView>(viewSize, Direction::Vertical)) {
  setContentSize(viewSize);
  addChild(table);
}

void TableViewMultiCol::setDirection(Direction value) {
  if (value == direction) return;
  direction = value;
  // Read before the source is emptied, as that may change the count.
  const bool isShown = table->getCellCount() > 0;
  table->setSource({});  // its cells have the former shape
  table->setDirection(value);
  if (isShown) reloadData();
}

Size TableViewMultiCol::cellSize(int index) const {
  const Size grid = delegate.gridSizeForTable(index);
  const int columns = delegate.numberOfGridsInCell();
  // Three grids of 100 by 50 make a cell of 300 by 50, or of 100 by 150 in a horizontal list.
  return isHorizontal() ? Size{grid.width, grid.height * columns} : Size{grid.width * columns, grid.height};
}

void TableViewMultiCol::reloadData() {
  TableView::Source source;
  if (delegate.gridAtIndex) {
    source.count = delegate.numberOfCellsInTableView;
    source.size = cellSize(0);
    source.cell = [this](int index) { return fill(index); };
  }
  table->setSource(std::move(source));
  table->reloadData();
}

Ref<TableViewCell> TableViewMultiCol::fill(int index) {
  auto cell = table->dequeueCell();
  if (!cell) cell = make<TableViewCell>();
  // Its own come first, so that each stays where it is.
  std::vector<Ref<TableViewCell>> own;
  for (const auto& child : cell->getChildren()) {  // a downloaded module may have added others
    if (const auto grid = std::dynamic_pointer_cast<TableViewCell>(child)) own.push_back(grid);
  }
  // Put in front in their order, the cell's grids are dequeued next, and those left over from
  // shorter rows wait behind them.
  freed.insert(freed.begin(), own.begin(), own.end());
  cell->removeAllChildren();

  cell->setContentSize(cellSize(index));
  const Size size = delegate.gridSizeForTable(index);
  const int columns = delegate.numberOfGridsInCell();
  const bool fromTop = table->getVerticalFillOrder() == FillOrder::TopDown;
  for (int column = 0; column < columns; ++column) {
    const int gridIndex = index * columns + column;
    const auto grid = delegate.gridAtIndex(*this, gridIndex);
    // A null grid leaves its place empty, as at the end of a last row that isn't full.
    if (!grid) continue;
    grid->setIdx(gridIndex);
    grid->setAnchorPoint({0, 0});
    if (isHorizontal()) {
      // Positions count upwards, so with 3 grids from the top the first stands at twice the height
      // and the last at 0.
      grid->setPosition(0, size.height * (fromTop ? columns - column - 1 : column));
    } else {
      grid->setPosition(size.width * column, 0);
    }
    cell->addChild(grid, grid->getZOrder());
  }
  return cell;
}

Ref<TableViewCell> TableViewMultiCol::dequeueGrid() {
  if (freed.empty()) return nullptr;
  auto grid = freed.front();
  freed.pop_front();
  return grid;
}

}  // namespace kingdom
