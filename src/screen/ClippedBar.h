#pragma once

#include "engine/Sprite.h"

namespace kingdom {

/// Shows a layout's bar from one of its ends up to a place.
class ClippedBar {
 public:
  enum class From { Left, Right };

  /// Takes the bar into a window of its size.
  void adopt(const Ref<Node>& bar, From from = From::Left);
  void setWidth(double width);
  /// The same as a part of the whole bar, from 0 to 1.
  void setPart(double part) { setWidth(part * whole.width); }

 private:
  Ref<ClippingNode> window;
  Ref<Node> bar;
  Size whole;
  From from = From::Left;
};

}  // namespace kingdom
