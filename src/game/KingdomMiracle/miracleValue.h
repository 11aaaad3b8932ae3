#pragma once

#include <algorithm>

#include "game/utility/gameConst.h"
#include "value/Value.h"

namespace kingdom {

/// How firmly the kingdom's miracle stands. While it is fixed or destroyed the value moves evenly, up to the most or
/// down to 0.
struct MiracleValue {
  KingdomMiracleState state = KingdomMiracleState::Initing;
  double value = 1;  ///< when the change began
  double most = 1;
  // Of the change, in seconds of the server's time
  double start = 0;
  double end = 0;

  bool isChanging() const { return state == KingdomMiracleState::Fixing || state == KingdomMiracleState::Destroying; }
  double at(double now) const;
  double timeLeft(double now) const { return std::max(end - now, 0.0); }
};

/// From what a tile of the map tells, whose numbers may come as texts: "state", "curdef", "maxdef", and "starttime" and
/// "updatetime" in milliseconds.
MiracleValue readMiracleValue(const Value& told);

}  // namespace kingdom
