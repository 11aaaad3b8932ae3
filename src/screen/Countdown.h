#pragma once

#include <algorithm>
#include <functional>
#include <string>

#include "engine/Node.h"

namespace kingdom {

/// What is left of a time, in seconds.
struct TimeLeft {
  TimeLeft(double left = 0, double whole = 0) : left(std::max(left, 0.0)), whole(whole) {}
  explicit operator bool() const { return left > 0; }
  /// "01:02:03"
  std::string text() const;
  /// How far a bar is filled: from 0 to 1, and 0 when the whole time is not known.
  double part() const;

  double left;   ///< never below 0
  double whole;  ///< as long as it was at the beginning
};

/// Shows a time that runs out, once a second while the node that it stands in is on the stage. It rests after it has
/// shown that nothing is left.
///
///     countdown = add(make<Countdown>([this] { return hero.reviveTime - getWorldTime(); },
///                                     [this](const TimeLeft& time) { ui.m_timeLabel->setString(time.text()); }));
///     countdown->ended = [this] { askForHero(); };
class Countdown : public Node {
 public:
  /// `look` tells on any of the game's clocks what is left. It is asked each time, so nothing has to be kept up to
  /// date.
  Countdown(std::function<TimeLeft()> look, std::function<void(const TimeLeft&)> show)
      : look(std::move(look)), show(std::move(show)) {}

  /// Shows the time at once: of another row, or after it has changed.
  void refresh();
  /// The time that was shown has run out, perhaps while the screen was covered.
  std::function<void()> ended;

 protected:
  void onEnter() override { start(); }

 private:
  void start();
  void tick();

  std::function<TimeLeft()> look;
  std::function<void(const TimeLeft&)> show;
  bool runs = false;
};

}  // namespace kingdom
