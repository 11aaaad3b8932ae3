#pragma once

#include <string>

#include "engine/Node.h"

namespace kingdom {

/// A bubble that tells what an item is.
class ItemDescPanel : public Node {
 public:
  explicit ItemDescPanel(const std::string& itemId);
  /// Points at something on the screen.
  void addArrow(Point world);
};

/// Opens such a bubble above a prize that was tapped, until the next touch. It lies in front of a screen.
class PrizeTips : public Node {
 public:
  /// So much larger are the bubbles on tablets.
  explicit PrizeTips(double tabletScale);
  /// Above an icon, given by its lower left corner and its size on the screen.
  void show(const std::string& itemId, Point icon, double side);

  bool onTouchBegan(Point) override;

 private:
  const double scale;
};

}  // namespace kingdom
