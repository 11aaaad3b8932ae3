/*
 * Hands the table a source whose callbacks lead to the derived list's virtual methods, and fills
 * each cell so that it can refill itself later.
 */
#include "screen/ListView.h"

#include "screen/Observer.h"

namespace kingdom {

RowTable::RowTable(Size viewSize, Size cellSize, Direction direction, bool sizesDiffer)
    : TableView(viewSize, direction) {
  Source source;
  source.count = [this] { return static_cast<int>(rowCount()); };
  source.size = cellSize;
  if (sizesDiffer) source.sizeAt = [this](int index) { return rowSize(static_cast<std::size_t>(index)); };
  source.cell = [this](int index) {
    auto cell = dequeueCell();
    if (!cell) cell = makeCell();
    fillRow(*cell, [this, &row = *cell, index = static_cast<std::size_t>(index)] {
      // News may run this again after the list has become shorter; a cell past the end then keeps
      // what it shows.
      if (index < rowCount()) fill(row, index);
    });
    return cell;
  };
  source.touched = [this](TableViewCell& cell) { touch(static_cast<std::size_t>(cell.getIdx())); };
  setSource(std::move(source));
}

RowTable::~RowTable() = default;

}  // namespace kingdom
