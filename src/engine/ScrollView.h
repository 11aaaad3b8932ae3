#pragma once

#include <functional>

#include "engine/Node.h"

namespace kingdom {

enum class Direction { Horizontal, Vertical, Both };

/// A window onto a larger container that the player drags.
///
/// The offset is where the container's lower left corner stands. Its bounds are those between which the window is
/// filled; a container smaller than the window has one place: at the top, or at the left.
class ScrollView : public Node {
 public:
  explicit ScrollView(Size viewSize, Direction direction = Direction::Vertical);
  ~ScrollView() override;
  std::string_view kind() const override { return "ScrollView"; }

  const Ref<Node>& getContainer() const { return container; }
  Size getViewSize() const { return Node::getContentSize(); }
  virtual void setViewSize(Size size);
  /// The size of what is scrolled, not of the window.
  Size getScrollSize() const { return container->getContentSize(); }
  void setScrollSize(Size size);
  Direction getDirection() const { return direction; }
  virtual void setDirection(Direction value) { direction = value; }

  Point getContentOffset() const { return container->getPosition(); }
  /// May leave the bounds while the view bounces; otherwise it stops at them.
  void setContentOffset(Point offset, bool animated = false);
  void setContentOffsetInDuration(Point offset, double seconds);
  virtual Point minContainerOffset() const;
  virtual Point maxContainerOffset() const;
  /// Back between the bounds, without animation.
  void clampOffset();

  void setBounceable(bool value) { bounceable = value; }
  bool isBounceable() const { return bounceable; }
  /// Hears of every change of the offset, by the player and by code.
  void setScrollHandler(std::function<void()> handler) { scrolled = std::move(handler); }
  bool isDragging() const { return dragging; }
  /// Whether a finger that is lifted there taps.
  bool isTap(Point release) const;
  /// A finger that slips up to that far along the list still taps, also when the list has begun to follow it.
  void setTapSlip(double points) { tapSlip = points; }

  bool onTouchBegan(Point point) override;
  void onTouchMoved(Point point) override;
  void onTouchEnded(Point point) override;
  void onTouchCancelled(Point point) override;
  /// A list lets the carousel hear the finger on whose page it stands, so that the player can swipe on from there.
  bool keepsTouchFrom(const Node& other) const override;
  bool clipsAt(Point world) const override { return !containsWorldPoint(world); }

 protected:
  /// The container has moved.
  virtual void didScroll();
  /// Lifted where it was put down. The point is where what was pressed stands now.
  virtual void tapped(Point) {}

 private:
  void place(Point offset);
  Point bounded(Point offset) const;

  Ref<Node> container;
  Direction direction;
  std::function<void()> scrolled;
  Ref<Action> gliding;
  Point touchStart;
  Point offsetStart;
  double tapSlip = 0;  ///< 0 for as far as the list lies still
  bool dragging = false;
  bool bounceable = true;
};

}  // namespace kingdom
