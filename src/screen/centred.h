#pragma once

#include "engine/Node.h"

namespace kingdom {

/// Puts a layout that is made for the smallest phone into the middle of the screen, enlarged on a tablet.
void centrePhoneLayout(Node& root);

}  // namespace kingdom
