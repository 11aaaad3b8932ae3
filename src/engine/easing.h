#pragma once

#include <cmath>

namespace kingdom {

// Further curves for `ease` (engine/Action.h).

inline double easeExponentialOut(double part) { return part >= 1 ? 1 : 1 - std::pow(2, -10 * part); }

/// Swings back before it sets out.
inline double easeBackIn(double part) {
  constexpr double swing = 1.70158;
  return part * part * ((swing + 1) * part - swing);
}

}  // namespace kingdom
