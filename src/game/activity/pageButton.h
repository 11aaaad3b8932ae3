#pragma once

#include <functional>
#include <string>

#include "engine/Node.h"

namespace kingdom {

/// The green button that an activity of its own kind puts at the foot of the common page.
Ref<Node> createPageButton(const std::string& title, std::function<void()> pressed);

}  // namespace kingdom
