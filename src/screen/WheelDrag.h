#pragma once

#include <functional>
#include <optional>

#include "engine/Node.h"

namespace kingdom {

/// Lets a finger turn a wheel. A quick flick also says which way the next spin goes.
class WheelDrag : public Node {
 public:
  explicit WheelDrag(const Ref<Node>& wheel);

  /// Where the wheel stands, in degrees; nothing while it turns by itself, and no finger may touch it.
  std::function<std::optional<double>()> angle;
  std::function<void(double angle)> turned;
  /// Hears of a quick flick, if the wheel is to spin on from there.
  std::function<void()> flung;
  /// 1 for clockwise, -1 against it.
  int direction() const { return way; }

  bool onTouchBegan(Point point) override;
  void onTouchMoved(Point point) override;
  void onTouchEnded(Point point) override;

 private:
  enum class Axis { Undecided, Horizontal, Vertical };

  void decide(Point point);
  double offset(Point point) const;

  WeakRef<Node> wheel;
  int way = 1;
  Axis axis = Axis::Undecided;
  Point press;
  double pressAngle = 0;
  std::int64_t pressTime = 0;
};

}  // namespace kingdom
