#pragma once

#include <functional>
#include <string>
#include <vector>

#include "screen/Spin.h"
#include "screen/WheelDrag.h"

namespace kingdom {

/// What stands on a plate of a wheel.
struct Prize {
  std::string itemId;
  std::int64_t count = 0;
  std::int64_t quality = 1;  ///< from 1 to 6, as its frame shows
  bool isPrecious = false;   ///< and sparkles
};

class PrizePlate;

/// A wheel with prizes on plates around it: the first at the top, the next ones to its left. It spins until it stands
/// on what was won; while it rests a finger turns it, or learns what a prize is.
///
///     wheel = add(make<PrizeWheel>(ui.m_turnNode, ui.m_turnCenterNode));
///     wheel->show(prizes);
///     wheel->stopped = [this](bool isKnown) { isKnown ? showWin() : hint(getLang("E100168")); };
///     wheel->start(wheel->getDirection());
///     wheel->stopAt(plate);  // when the server has told
class PrizeWheel : public Node {
 public:
  static constexpr std::size_t mostPlates = 12;

  /// `area` is where a finger turns it, `centre` the node that turns.
  PrizeWheel(const Ref<Node>& area, Ref<Node> centre);
  ~PrizeWheel() override;

  /// They share the ring evenly; what is beyond the twelfth is left out.
  void show(const std::vector<Prize>& prizes);

  /// 1 for clockwise, -1 against it.
  void start(int direction);
  /// The way that the player's last flick has chosen.
  int getDirection() const { return drag->direction(); }
  bool isTurning() const { return spin.isTurning(); }
  /// Neither turning nor showing a result: a finger may touch it.
  bool isIdle() const { return rests; }
  /// What was won, counted from 0. A wheel that has given up waiting stands on it at once.
  void stopAt(std::size_t plate);
  /// For impatient players: it stands on the result at once, if that is known.
  void skip() { spin.skip(); }
  /// Back at the start, after a spin whose result has been seen.
  void reset();

  /// It stands: on the result, or where it was when none came in time. No finger turns it away from there until
  /// `reset`.
  std::function<void(bool isKnown)> stopped;
  /// The player has flicked it.
  std::function<void()> flung;

 protected:
  void onEnter() override;

 private:
  double angleOf(std::size_t plate) const;
  void turnTo(double angle);
  void follow();

  Ref<Node> centre;
  std::vector<Ref<PrizePlate>> plates;
  std::size_t used = 0;
  bool rests = true;
  Spin spin;
  Ref<WheelDrag> drag;
};

/// Fits what belongs to a wheel to the height of the screen.
void fitWheel(Node& group);
/// A phone on which a wheel has less room than usual.
bool isShortPhone();

/// Lets the player see how what was won at a wheel flies in, precious things with more splendour.
void flyPrizes(const std::vector<Prize>& won);

}  // namespace kingdom
