#pragma once

#include "engine/Node.h"

namespace kingdom {

/// The page of a store that has none of its own yet: a list of five empty places. Null when it can't be made.
Ref<Node> createTestShopView(Size size);

}  // namespace kingdom
