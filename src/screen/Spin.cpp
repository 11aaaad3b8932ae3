/*
 * Moves a place round a lap, phase by phase, as tick passes the time. stopAt only notes the
 * result; the hold acts on it once it has lasted long enough, or gives up after the longest wait.
 */
#include "screen/Spin.h"

#include <algorithm>
#include <cmath>

namespace kingdom {

namespace {

/// A place on a lap, from 0 up to its length.
double onLap(double place, double lap) {
  const double rest = std::fmod(place, lap);
  // fmod keeps the sign: -30 on a lap of 360 stays -30 and becomes 330 here.
  return rest < 0 ? rest + lap : rest;
}

}  // namespace

void Spin::start(const SpinRules& value, int way) {
  if (isTurning()) return;
  rules = value;
  direction = way;
  phase = Phase::SpeedingUp;
  speed = elapsed = 0;
  isKnown = false;
}

void Spin::setPlace(double value) {
  if (!isTurning()) place = onLap(value, rules.lap);
}

void Spin::stopAt(double value) {
  if (!isTurning() || isKnown) return;
  isKnown = true;
  target = onLap(value, rules.lap);
}

void Spin::skip() {
  if (isTurning() && isKnown) end(true);
}

void Spin::tick(double seconds) {
  elapsed += seconds;
  switch (phase) {
    case Phase::Rest: return;
    case Phase::SpeedingUp:
      speed = std::min(speed + rules.speed * seconds, rules.speed);
      if (speed >= rules.speed) {
        phase = Phase::Holding;
        elapsed = 0;
      }
      break;
    case Phase::Holding:
      if (isKnown && elapsed > shortestHold) return slowDown();
      if (elapsed > longestHold) return end(false);
      break;
    case Phase::Slowing: {
      if (elapsed >= rules.slowing) return end(true);
      const double left = 1 - elapsed / rules.slowing;
      // At half time `left` is 0.5, so three quarters of the way are done and the rest goes ever
      // slower.
      place = onLap(from + direction * way * (1 - left * left), rules.lap);
      return;
    }
  }
  place = onLap(place + direction * speed * seconds, rules.lap);
}

void Spin::slowDown() {
  phase = Phase::Slowing;
  elapsed = 0;
  from = place;
  // Backwards from 90 to 30 is 60, and two laps of 360 make it 780.
  way = rules.laps * rules.lap + onLap(direction * (target - place), rules.lap);
}

void Spin::end(bool known) {
  // At rest before the listener is told, so that it can start the next spin.
  phase = Phase::Rest;
  if (known) place = target;
  const auto tell = stopped;
  if (tell) tell(known);
}

}  // namespace kingdom
