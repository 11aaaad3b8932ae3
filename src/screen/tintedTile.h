#pragma once

#include "engine/Sprite.h"

namespace kingdom {

/// The pattern behind the pages of talents and jade, in a hue from 0 to 360, repeated upwards until it covers the
/// height. Its size is what it covers, which is nothing when the game lacks the picture.
Ref<Node> createTintedStrip(double hue, double height, double saturation = 0.77);

}  // namespace kingdom
