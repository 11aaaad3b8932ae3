#pragma once

#include "engine/Node.h"

namespace kingdom {

/// Fills an arc up to how far a building is on its way to the next star, in per cent, and a paler one up to where the
/// next step brings it. Sparks run along it; shortly before the star they light the medal at its end.
void playStarArc(Node& arc, Node& medal, double starRate);

}  // namespace kingdom
