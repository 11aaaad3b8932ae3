#pragma once

#include <functional>

#include "engine/Node.h"

namespace kingdom {

/// Shows a bubble while a finger rests on an area. It hears touches without keeping them from lists. The bubble stands
/// in this node's space; a null one is not shown.
class PressTip : public Node {
 public:
  /// With a clip, only the part of the area inside it counts.
  PressTip(const Ref<Node>& area, std::function<Ref<Node>()> makeBubble, const Ref<Node>& clip = nullptr);

  bool onTouchBegan(Point point) override;
  void onTouchEnded(Point point) override;

 protected:
  void onExit() override { removeAllChildren(); }

 private:
  WeakRef<Node> area;
  WeakRef<Node> clip;
  bool clipped;
  std::function<Ref<Node>()> makeBubble;
};

}  // namespace kingdom
