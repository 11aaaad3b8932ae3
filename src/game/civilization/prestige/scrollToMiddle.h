#pragma once

#include "engine/TableView.h"
#include "screen/scrollDown.h"

namespace kingdom {

/// Brings a row into the middle of its list, as far as that can be scrolled. What lies above the row is that high.
inline void scrollToMiddle(TableView& list, double above, double rowHeight) {
  scrollDown(list, above - (list.getViewSize().height - rowHeight) / 2);
}

}  // namespace kingdom
