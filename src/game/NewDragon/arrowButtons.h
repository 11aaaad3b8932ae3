#pragma once

#include <functional>

#include "engine/Node.h"

namespace kingdom {

/// Two arrows at both sides of a node's origin; `turned` hears -1 for the left one and 1 for the right.
Ref<Node> createArrowButtons(std::function<void(int side)> turned);

}  // namespace kingdom
