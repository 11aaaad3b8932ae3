#pragma once

#include <functional>

#include "engine/Node.h"

namespace kingdom {

/// Shows a bubble while a finger rests on an area. It hears touches without keeping them from lists.
class PressTip : public Node {
 public:
  enum class Place {
    Here,        ///< where the maker puts it, in this node's space
    AboveFinger  ///< in front of the whole screen and within its edges, until the finger moves on: for rows of lists
  };

  /// A null bubble is not shown. With a clip, only the part of the area inside it counts.
  PressTip(const Ref<Node>& area, std::function<Ref<Node>()> makeBubble, const Ref<Node>& clip = nullptr,
           Place place = Place::Here);

  /// How far the finger may slip before it has moved on.
  double slip = 20;

  bool onTouchBegan(Point point) override;
  void onTouchMoved(Point point) override;
  void onTouchEnded(Point) override { hide(); }

 protected:
  void onExit() override { hide(); }

 private:
  /// False outside a screen.
  bool showAbove(Point finger);
  void hide();

  WeakRef<Node> area;
  WeakRef<Node> clip;
  bool clipped;
  std::function<Ref<Node>()> makeBubble;
  Place place;
  Ref<Node> bubble;
  Point press;
};

}  // namespace kingdom
