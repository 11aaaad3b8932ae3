#pragma once

#include "game/utility/TableViewCircle.h"

namespace kingdom {

/// Tells which way a finger goes as soon as it has gone far enough. Until then it goes neither way.
class FingerWay {
 public:
  void begin(Point point);
  /// Once the finger goes sideways, or once it goes up or down.
  bool isSideways(Point point) { return way(point) == Sideways; }
  bool isUpright(Point point) { return way(point) == Upright; }
  Point getStart() const { return start; }

 private:
  enum Way { Undecided, Sideways, Upright };
  Way way(Point point);

  Point start;
  Way decided = Undecided;
};

/// The pages of all VIP levels, the first after the last. A finger either turns them or scrolls the one that is shown.
class VipPages : public TableViewCircle {
 public:
  VipPages(Size size, int count, std::function<void(int page)> shown);

  bool onTouchBegan(Point point) override;
  void onTouchMoved(Point point) override;
  void onTouchEnded(Point point) override;

 private:
  FingerWay finger;
};

}  // namespace kingdom
