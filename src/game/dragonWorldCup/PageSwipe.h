#pragma once

#include <functional>

#include "engine/Node.h"

namespace kingdom {

/// Lets the player leaf through pages sideways: once for each touch, and not before the former page has come to rest.
class PageSwipe : public Node {
 public:
  /// `strip` holds the page and slides. `turned` shows another one in it: the former with -1, the next with 1.
  PageSwipe(Ref<Node> strip, std::function<void(int way)> turned);

  bool onTouchBegan(Point point) override;
  void onTouchMoved(Point point) override;
  void onTouchCancelled(Point) override {}

 private:
  void slide(int way);

  Ref<Node> strip;
  std::function<void(int way)> turned;
  double start = 0;
  bool touching = false;      ///< and the page has not been turned by this touch
  bool pageChanging = false;  ///< the strip slides
};

}  // namespace kingdom
