#pragma once

#include "engine/TableView.h"

namespace kingdom {

/// Shows rows of one height below each other, the first at the top, in the stead of what a list held. It starts there,
/// or stays where the player has scrolled it to.
void stackRows(ScrollView& list, const std::vector<Ref<Node>>& rows, double height,
               TableView::Offset offset = TableView::Offset::Start);

}  // namespace kingdom
