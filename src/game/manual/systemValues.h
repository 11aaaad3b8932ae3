#pragma once

#include "game/manual/ManualManager.h"
#include "value/Value.h"

namespace kingdom::ManualManager {

/// How far the player has brought a system, in its own measure.
double systemValue(System system);

/// What the first digits in the name of a badge's picture say of its worth, which doubles with each level.
double badgeValue(const std::string& icon);

/// Half a star for each range of per cent, "0;10|10;20", up to the one in which the value lies. The rule also tells
/// what counts as all of it.
double starsFor(double value, const Value& rule);

}  // namespace kingdom::ManualManager
