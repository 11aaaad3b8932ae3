#pragma once

#include "engine/Node.h"

namespace kingdom {

/// Shows a bar over the world map while the player sees that, in the middle or beside the list of marches. Those that
/// are a WorldProgressBar have it as their own.
void showInWorld(Node& bar, bool isShown);

}  // namespace kingdom
