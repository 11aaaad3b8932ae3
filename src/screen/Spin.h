#pragma once

#include <functional>

namespace kingdom {

struct SpinRules {
  double lap = 360;    ///< in degrees, or how many cells there are
  double speed = 520;  ///< in a second
  int laps = 2;        ///< that are added to the way to the result
  double slowing = 2;  ///< seconds that this way takes
};

/// How a wheel turns, or a light runs over cells, until it stands on what was won: it speeds up for a second, holds its
/// speed until the result is known, and slows down so that it comes to stand there. Whoever shows it ticks it:
///
///     wheel.stopped = [this](bool isKnown) { isKnown ? showPrize() : hint(getLang("E100168")); };
///     scheduleUpdate([this](double dt) {
///       wheel.tick(dt);
///       ui.m_wheel->setRotation(wheel.getPlace());
///     });
class Spin {
 public:
  static constexpr double shortestHold = 1;
  static constexpr double longestHold = 10;

  /// Turns on from where it stands; backwards with a direction of -1. Nothing while it turns.
  void start(const SpinRules& rules = {}, int direction = 1);
  /// The result is known.
  void stopAt(double place);
  /// For impatient players: it stands on the result at once, if that is known.
  void skip();
  void tick(double seconds);

  bool isTurning() const { return phase != Phase::Rest; }
  /// From 0 up to the length of a lap.
  double getPlace() const { return place; }
  /// While it rests.
  void setPlace(double value);

  /// It stands: on the result, or where it was when none came in time.
  std::function<void(bool isKnown)> stopped;

 private:
  enum class Phase { Rest, SpeedingUp, Holding, Slowing };

  void slowDown();
  void end(bool isKnown);

  SpinRules rules;
  int direction = 1;
  Phase phase = Phase::Rest;
  double place = 0;
  double speed = 0;
  double elapsed = 0;  ///< since the phase began
  bool isKnown = false;
  double target = 0;
  double from = 0;  ///< where it began to slow down
  double way = 0;   ///< from there to the result
};

}  // namespace kingdom
