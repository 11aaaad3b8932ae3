#pragma once

#include "engine/ScrollView.h"

namespace kingdom {

/// How far a list is scrolled down from its top, for one whose content is about to change.
double scrolledDown(const ScrollView& list);
/// Scrolls a list so far down from its top, or as far as it reaches.
void scrollDown(ScrollView& list, double way);

}  // namespace kingdom
