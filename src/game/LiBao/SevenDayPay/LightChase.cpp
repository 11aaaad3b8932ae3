/*
 * Moves the light one tick at a time through the phases, each of which starts the next through
 * begin(), which also resets the tick count. The prize must be from 1 to places, or Slowing would
 * never find it and end.
 */
#include "game/LiBao/SevenDayPay/LightChase.h"

namespace kingdom {

namespace {
constexpr int ticksPerSecond = 20;
}

void LightChase::start(int prizePlace) {
  prize = prizePlace;
  place = 1;
  begin(Phase::SpeedingUp, 5);
}

void LightChase::begin(Phase next, int newWait) {
  phase = next;
  ticks = 0;
  wait = newWait;
}

void LightChase::tick(Random& random) {
  if (!isRunning()) return;
  ++ticks;
  switch (phase) {
    case Phase::Rest: break;
    case Phase::SpeedingUp:
      if (ticks < wait) break;
      advance();
      // Starting from 5, the steps come after 5, 4 and 3 ticks; then the wait is 2 and the fast
      // phase begins.
      begin(phase, wait - 1);
      if (wait == 2) begin(Phase::Fast);
      break;
    case Phase::Fast:
      place += static_cast<int>(random.integer(1, 3));
      if (place > places) place = 1;
      if (ticks > 2 * ticksPerSecond) begin(Phase::Approaching);
      break;
    case Phase::Approaching: {
      constexpr int slowSteps = 6;
      advance();
      // For prize 3 this holds at place 7: 7 + 6 - 3 = 10. The six slowing steps then end on 3.
      if ((place + slowSteps - prize) % places == 0) begin(Phase::Slowing, 1);
      break;
    }
    case Phase::Slowing:
      if (ticks < wait) break;
      advance();
      begin(phase, wait + 1);
      if (place == prize) begin(Phase::Standing);
      break;
    case Phase::Standing:
      if (ticks <= ticksPerSecond) break;
      begin(Phase::After);
      if (arrived) arrived();
      break;
    case Phase::After:
      if (ticks <= 2 * ticksPerSecond) break;
      // Rest is set before the call, so that isRunning() is already false for the listener.
      begin(Phase::Rest);
      if (ended) ended();
      break;
  }
}

}  // namespace kingdom
