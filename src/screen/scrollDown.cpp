/*
 * Measures scrolling from the top, where a list has its least offset: with -700 there, an offset
 * of -500 is 200 down.
 */
#include "screen/scrollDown.h"

namespace kingdom {

double scrolledDown(const ScrollView& list) { return list.getContentOffset().y - list.minContainerOffset().y; }

void scrollDown(ScrollView& list, double way) {
  list.setContentOffset({0, list.minContainerOffset().y + way});
  list.clampOffset();
}

}  // namespace kingdom
