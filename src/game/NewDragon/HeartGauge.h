#pragma once

#include "engine/Sprite.h"

namespace kingdom {

/// A heart that fills up from below, with a sparkling line on top.
class HeartGauge : public ClippingNode {
 public:
  static constexpr double height = 204;

  HeartGauge();
  /// From 0 to 1.
  void fill(double part);

 private:
  Ref<Node> line;
};

}  // namespace kingdom
