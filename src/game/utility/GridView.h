/*
 * Lays a list of entries out in rows with a fixed number of columns. show() replaces the entries
 * and reloads; the base class then asks the delegate set in the constructor for sizes, counts and
 * cells.
 */
#pragma once

#include <vector>

#include "game/utility/TableViewMultiCol.h"
#include "screen/Observer.h"

namespace kingdom {

/// What a ListView does for rows, with so many columns: `CellT` has `refresh(const Entry&)`.
template <class CellT, class Entry>
class GridView : public TableViewMultiCol {
 public:
  GridView(Size viewSize, Size cellSize, int columns) : TableViewMultiCol(viewSize) {
    // The number of rows is rounded up: 7 entries in 3 columns give (7 + 2) / 3 = 3 rows, and the
    // last two places get null.
    setDelegate(
        {.gridSizeForTable = [cellSize](int) { return cellSize; },
         .numberOfGridsInCell = [columns] { return columns; },
         .numberOfCellsInTableView = [this,
                                      columns] { return (static_cast<int>(entries.size()) + columns - 1) / columns; },
         .gridAtIndex = [this](TableViewMultiCol&, int index) { return fill(static_cast<std::size_t>(index)); }});
  }

  void show(std::vector<Entry> shown) {
    entries = std::move(shown);
    reloadData();
  }

 private:
  Ref<TableViewCell> fill(std::size_t index) {
    if (index >= entries.size()) return nullptr;
    auto cell = std::dynamic_pointer_cast<CellT>(dequeueGrid());
    if (!cell) cell = make<CellT>();
    // The index is checked again in case show() has put in a shorter list before this runs.
    fillRow(*cell, [this, &row = *cell, index] {
      if (index < entries.size()) row.refresh(entries[index]);
    });
    return cell;
  }

  std::vector<Entry> entries;
};

}  // namespace kingdom
