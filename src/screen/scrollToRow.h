#pragma once

#include "screen/ListView.h"
#include "screen/scrollDown.h"

namespace kingdom {

/// Brings a row to the top of a list whose rows differ in height, as far as the list reaches.
template <class CellT, class Row>
void scrollToRow(ListView<CellT, Row>& list, std::size_t index) {
  double above = 0;
  const auto& rows = list.getRows();
  for (std::size_t i = 0; i < index && i < rows.size(); ++i) above += CellT::sizeOf(rows[i]).height;
  scrollDown(list, above);
}

/// Brings a cell to the left edge of a list that is scrolled sideways, as far as the list reaches.
template <class CellT, class Row>
void scrollToColumn(ListView<CellT, Row>& list, std::size_t index) {
  list.setContentOffset({-CellT::size.width * static_cast<double>(index), 0});
  list.clampOffset();
}

}  // namespace kingdom
