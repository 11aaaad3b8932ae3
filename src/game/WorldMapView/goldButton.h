#pragma once

#include "engine/Control.h"

namespace kingdom {

/// The golden button that the map's own overlays use, grey while it is off.
Ref<ControlButton> createGoldButton(const std::string& title, double fontSize, Size size);

}  // namespace kingdom
