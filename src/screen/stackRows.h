#pragma once

#include "engine/ScrollView.h"

namespace kingdom {

/// Shows rows of one height below each other, the first at the top, in the stead of what a list held.
void stackRows(ScrollView& list, const std::vector<Ref<Node>>& rows, double height);

}  // namespace kingdom
