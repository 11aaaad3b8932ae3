#pragma once

#include "engine/Sprite.h"

namespace kingdom {

/// The pattern behind the pages of talents, in a hue from 0 to 360. Null when the game lacks it.
Ref<Sprite> createTintedTile(double hue);

}  // namespace kingdom
