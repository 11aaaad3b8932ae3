#pragma once

#include <functional>

#include "engine/Node.h"

namespace kingdom {

/// Sparks that fly from what the player has earned to the bar that it fills.
struct SparkFlight {
  Point from;
  Point to;
  double seconds = 0;
  double rest = 0;    ///< before they fade
  double fading = 0;  ///< away
};
void flySparks(Node& layer, const SparkFlight& flight, std::function<void()> arrived);

}  // namespace kingdom
