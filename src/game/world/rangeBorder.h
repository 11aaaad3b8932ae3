#pragma once

#include <string_view>

#include "engine/Node.h"

namespace kingdom {

/// Draws the diamond around all tiles that lie within a range, its middle on the node's origin, from copies of one
/// piece of its upper right edge. False, and nothing drawn, when the game lacks the picture.
bool addRangeBorder(Node& node, std::string_view picture, std::int64_t range);

}  // namespace kingdom
