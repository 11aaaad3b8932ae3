#pragma once

#include <string>

#include "engine/Sprite.h"

namespace kingdom {

/// A moving figure from its two files, which plays an animation at once; null when the game lacks one of them. What it
/// does on the way, such as the "hit" of a hammer, is heard by `setEventHandler`.
Ref<SkeletonAnimation> createSkeleton(const std::string& json, const std::string& atlas, const std::string& animation,
                                      bool isLooping = true);

}  // namespace kingdom
