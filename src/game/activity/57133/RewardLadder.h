#pragma once

#include "game/activity/57133/57133controller.h"

/// How the chests of the tiers stand side by side: the middle one is larger, and a finger moves others there.
namespace kingdom {

namespace ladder {

inline constexpr int chests = 6;

/// The offset at which a chest stands in the middle; chests count from 0.
double offsetOf(int chest);
/// How large a chest is when the ladder has that offset.
double scaleAt(int chest, double offset);
/// Where the ladder comes to rest when the finger that moved it lifts.
int restAfter(double offset, bool isToTheRight);

}  // namespace ladder

class RewardLadder : public Node {
 public:
  /// The finger has to begin on the area; whoever scrolls with it, too, is told to rest during a drag.
  RewardLadder(const Ref<Node>& boxes, const Ref<Node>& area, std::function<void(bool isDragging)> dragged);

  void show(const GroupBuy& info);
  /// Another chest has come to rest in the middle.
  std::function<void(int chest)> changed;

  bool onTouchBegan(Point point) override;
  void onTouchMoved(Point point) override;
  void onTouchEnded(Point point) override;

 private:
  enum class Touch { Idle, Undecided, Dragging };

  void moveTo(double offset);
  void rest(int chest);
  Ref<Node> chest(int index) const;

  Ref<Node> boxes;
  WeakRef<Node> area;
  std::function<void(bool)> dragged;
  Touch touch = Touch::Idle;
  Point press;
  double pressOffset = 0;
  int target = 0;
};

}  // namespace kingdom
