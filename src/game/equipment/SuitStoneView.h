#pragma once

#include "engine/Node.h"

namespace kingdom {

/// The page with all suit stones, where two of a kind become one of the next tier. It is as high as its place.
Ref<Node> createSuitStoneView(double height);

}  // namespace kingdom
