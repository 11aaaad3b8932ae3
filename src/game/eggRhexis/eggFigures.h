#pragma once

#include <functional>
#include <string>

#include "engine/Sprite.h"

/// What moves in the event of the golden eggs.
namespace kingdom {

// The figures' pictures stand in two files.
inline constexpr const char* boardFigures = "GoldEggHammer.atlas";
inline constexpr const char* eggFigures = "StreamRes/GoldEggHammer.atlas";

/// Null when the game lacks it.
Ref<SkeletonAnimation> createEggFigure(const std::string& atlas, const std::string& animation, bool isLooping);

/// Lets a hammer fall on a place, once. `hit` runs when it hits; at once where the game has no hammer, which is null
/// then.
Ref<SkeletonAnimation> swingHammer(Node& place, const std::string& atlas, const std::string& animation,
                                   std::function<void()> hit);

}  // namespace kingdom
