#pragma once

#include <functional>

#include "engine/Node.h"

namespace kingdom {

/// Lets the player leaf through heroes. The shown one follows the finger a little; a long drag turns to the next.
class HeroSwipe : public Node {
 public:
  /// `area` is where the player can drag, and `strip` holds the hero.
  HeroSwipe(Ref<Node> area, Ref<Node> strip);

  /// Whether a drag may begin at a point of the area.
  std::function<bool(Point)> isAllowed;
  /// The player turns: -1 is back, 1 on.
  std::function<void(int way)> turned;

  bool onTouchBegan(Point point) override;
  void onTouchMoved(Point point) override;
  void onTouchEnded(Point point) override;
  void onTouchCancelled(Point point) override;

 private:
  void center();

  Ref<Node> area;
  Ref<Node> strip;
  double start = 0;
  double last = 0;
};

}  // namespace kingdom
