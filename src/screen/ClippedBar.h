#pragma once

#include "engine/Sprite.h"

namespace kingdom {

/// Shows a layout's bar from its left end up to a place.
class ClippedBar {
 public:
  /// Takes the bar into a window of its size.
  void adopt(const Ref<Node>& bar);
  void setWidth(double width);

 private:
  Ref<ClippingNode> window;
};

}  // namespace kingdom
