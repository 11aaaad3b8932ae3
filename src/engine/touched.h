#pragma once

#include <vector>

#include "engine/Node.h"

namespace kingdom {

/// What has claimed the touch that began last and is still there, front to back: for those who try a scene.
std::vector<Ref<Node>> touchedNodes();

}  // namespace kingdom
