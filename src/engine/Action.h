#pragma once

#include <functional>
#include <vector>

#include "engine/Time.h"
#include "engine/geometry.h"
#include "value/Object.h"

namespace kingdom {

class Node;

/// Something that a node does over time. An object serves one run at a time.
class Action : public Object {
 public:
  std::string_view kind() const override { return "Action"; }
  static constexpr Microseconds unfinished = -1;
  /// Goes on by that time. Answers what was left of it when the action ended, or `unfinished`.
  virtual Microseconds step(Node& node, Microseconds time) = 0;
  /// Back to the start, for a new run or the next round of a repetition.
  virtual void restart() = 0;
};

using ActionList = std::vector<Ref<Action>>;

Ref<Action> delay(double seconds);
Ref<Action> callFunc(std::function<void()> function);
/// One after another.
Ref<Action> sequence(ActionList actions);
/// All at once; done when the longest is done.
Ref<Action> spawn(ActionList actions);
Ref<Action> repeat(Ref<Action> action, int times);
Ref<Action> repeatForever(Ref<Action> action);

/// Relative moves of one node add up when they run at the same time.
Ref<Action> moveBy(double seconds, Point way);
Ref<Action> moveTo(double seconds, Point target);
Ref<Action> scaleTo(double seconds, double x, double y);
Ref<Action> scaleTo(double seconds, double scale);
Ref<Action> fadeTo(double seconds, int opacity);
Ref<Action> fadeIn(double seconds);
Ref<Action> fadeOut(double seconds);
Ref<Action> rotateBy(double seconds, double degrees);
Ref<Action> rotateTo(double seconds, double degrees);
Ref<Action> show();
Ref<Action> hide();
Ref<Action> removeSelf();

/// How far along an action is shown to be, for the part of its time that has passed.
using Ease = double (*)(double part);
double easeIn(double part);
double easeOut(double part);
double easeInOut(double part);
/// Bends the time of one move, scale, fade or rotate.
Ref<Action> ease(Ref<Action> action, Ease ease);

}  // namespace kingdom
