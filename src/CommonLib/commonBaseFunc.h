#pragma once

#include <functional>

#include "engine/Action.h"
#include "engine/Node.h"

namespace kingdom {

/// Calls back again and again, the first time after one delay, until the node's actions end. The action that comes back
/// can be stopped alone.
Ref<Action> schedule(Node& node, std::function<void()> callback, double seconds);
/// Calls back once, unless the node's actions end before.
Ref<Action> performWithDelay(Node& node, std::function<void()> callback, double seconds);

}  // namespace kingdom
