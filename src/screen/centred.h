#pragma once

#include "engine/Node.h"

namespace kingdom {

/// Puts a layout that is made for the smallest phone into the middle of the screen, enlarged on a tablet.
void centrePhoneLayout(Node& root);
/// How much higher the screen is than the usual phone or tablet, in the points of a layout that is enlarged on tablets.
double heightBeyondPhone();

}  // namespace kingdom
