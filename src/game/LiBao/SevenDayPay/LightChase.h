#pragma once

#include <functional>

#include "engine/Random.h"

namespace kingdom {

/// How a light runs around the ring of a lucky draw until it stands on the prize: it speeds up, jumps about, and comes
/// in slowly from six places before the prize. The places are counted from 1.
class LightChase {
 public:
  static constexpr int places = 10;
  static constexpr double secondsPerTick = 0.05;

  void start(int prizePlace);
  /// Nothing while it rests.
  void tick(Random& random);

  bool isRunning() const { return phase != Phase::Rest; }
  /// The light can be seen.
  bool isLit() const { return isRunning() && phase != Phase::After; }
  int getPlace() const { return place; }

  /// It has stood on the prize for a second.
  std::function<void()> arrived;
  /// It rests again, two seconds later.
  std::function<void()> ended;

 private:
  enum class Phase { Rest, SpeedingUp, Fast, Approaching, Slowing, Standing, After };
  void begin(Phase next, int newWait = 0);
  void advance() { place = place % places + 1; }

  Phase phase = Phase::Rest;
  int prize = 0;
  int place = 1;
  int ticks = 0;  ///< since the phase, or the last step, began
  int wait = 0;   ///< ticks from one step to the next
};

}  // namespace kingdom
