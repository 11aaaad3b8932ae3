#pragma once

#include <string>

#include "engine/Node.h"

namespace kingdom {

/// Shows the flag of an alliance in a place, in the stead of the former. The name of its picture stands in the
/// alliance's "icon"; "" is the usual flag. The flag comes back to be scaled; null when the game makes none.
Ref<Node> showAllianceFlag(Node& place, const std::string& icon);

}  // namespace kingdom
