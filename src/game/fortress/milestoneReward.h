#pragma once

#include "game/fortress/expeditionStages.h"

namespace kingdom {

/// Opens the window with the rewards of a milestone and what it takes to get them. Whoever has reached it takes them
/// there.
void showMilestoneReward(const PointMilestone& milestone, const Value& rewards);

}  // namespace kingdom
