#pragma once

#include <string>

#include "engine/Node.h"

namespace kingdom {

/// A hand that points at something for five seconds, so that the player taps it.
class PointingHand : public Node {
 public:
  /// With sparks at its tip, if they are named.
  explicit PointingHand(std::string sparks = {});

  /// So far to the right of this node. A hand that is already there stays as it is.
  void pointAt(double x);
  void withdraw();

 private:
  std::string sparks;
  Ref<Node> hand;
  Ref<Node> tip;
};

}  // namespace kingdom
