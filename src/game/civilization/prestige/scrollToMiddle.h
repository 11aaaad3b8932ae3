#pragma once

#include "engine/TableView.h"

namespace kingdom {

/// Brings a row into the middle of its list, as far as that can be scrolled. What lies above the row is that high.
inline void scrollToMiddle(TableView& list, double above, double rowHeight) {
  const double top = list.minContainerOffset().y;
  list.setContentOffset({0, top + above - (list.getViewSize().height - rowHeight) / 2});
  list.clampOffset();
}

}  // namespace kingdom
