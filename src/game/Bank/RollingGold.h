#pragma once

#include "engine/Label.h"

namespace kingdom {

/// Lets a label count from one amount of gold to another, slower towards the end.
class RollingGold : public Node {
 public:
  explicit RollingGold(Ref<Label> label) : label(std::move(label)) {}

  void show(std::int64_t gold);
  void rollTo(std::int64_t gold);
  /// What it shows after so much, on its way to that.
  static double next(double shown, double target);

 private:
  Ref<Label> label;
  double shown = 0;
};

}  // namespace kingdom
