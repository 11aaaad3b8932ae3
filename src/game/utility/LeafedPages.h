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

/// A carousel of pages that can be scrolled. A finger either turns them or scrolls the one that is shown.
class LeafedPages : public TableViewCircle {
 public:
  using TableViewCircle::TableViewCircle;
  /// The finger moves the pages to the side.
  std::function<void()> turning;

  bool onTouchBegan(Point point) override;
  void onTouchMoved(Point point) override;
  void onTouchEnded(Point point) override;

 private:
  FingerWay finger;
};

/// What stands on such a page: a list or another view that scrolls up and down.
template <std::derived_from<ScrollView> T>
class PageScroll : public T {
 public:
  using T::T;
  bool onTouchBegan(Point point) override {
    finger.begin(point);
    return T::onTouchBegan(point);
  }
  void onTouchMoved(Point point) override {
    if (finger.isUpright(point)) T::onTouchMoved(point);
  }

 private:
  FingerWay finger;
};

}  // namespace kingdom
