#pragma once

#include "engine/Node.h"

namespace kingdom {

/// Balls of light that set out together and arrive one after another, each on a curve of its own.
struct BallFlight {
  Point from;
  Point to;
  int count = 0;
  double interval = 0.08;  ///< seconds between two arrivals
  double fading = 0.5;     ///< seconds in which each goes out on its way
};
void flyBalls(Node& layer, const BallFlight& flight);

}  // namespace kingdom
