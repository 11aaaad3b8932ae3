#pragma once

#include "screen/portrait.h"

namespace kingdom {

/// Shows a head in a round frame, in the stead of what the place showed.
void showRoundPortrait(Node& place, const Portrait& portrait);

}  // namespace kingdom
