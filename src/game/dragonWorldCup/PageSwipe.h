#pragma once

#include <functional>

#include "engine/Node.h"

namespace kingdom {

/// Lets the player leaf through pages sideways: once for each touch, and not before the former page has come to rest.
class PageSwipe : public Node {
 public:
  /// `strip` holds the page and slides. `turned` chooses another one at once, the former with -1 or the next with 1,
  /// and `show` puts it into the strip while that is out of sight.
  PageSwipe(Ref<Node> strip, std::function<void(int way)> turned, std::function<void()> show);

  bool onTouchBegan(Point point) override;
  void onTouchMoved(Point point) override;
  void onTouchCancelled(Point) override {}

 private:
  void slide(int way);

  Ref<Node> strip;
  std::function<void(int way)> turned;
  std::function<void()> show;
  double start = 0;
  bool touching = false;      ///< and the page has not been turned by this touch
  bool pageChanging = false;  ///< the strip slides
};

}  // namespace kingdom
