#pragma once

#include "value/Value.h"

namespace kingdom::CCCommonUtilsForLua {

/// Takes the player where a configured "gotype" and "go" point: a building, a button, a screen, an activity. It may
/// close the screen whose row they stand in, so it takes values of its own.
void jumpToTarget(Value goType, Value goItemId = {});

/// False when the player is elsewhere than in his city: he is brought there.
bool enterCity();

/// Whether the player can enter the hero trial.
bool isHeroChallengeOpen();

}  // namespace kingdom::CCCommonUtilsForLua
