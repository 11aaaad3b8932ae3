#pragma once

#include "value/Value.h"

namespace kingdom::CCCommonUtilsForLua {

/// Takes the player where a configured "gotype" and "go" point: a building, a button, a screen, an activity.
void jumpToTarget(const Value& goType, const Value& goItemId = {});

/// Whether the player can enter the hero trial.
bool isHeroChallengeOpen();

}  // namespace kingdom::CCCommonUtilsForLua
