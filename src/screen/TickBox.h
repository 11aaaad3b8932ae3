#pragma once

#include "engine/Node.h"

namespace kingdom {

/// Lets the player set and clear a tick with a tap on its place, for as long as the row around it is to be seen. What
/// is chosen is what is shown: `ui.m_checkBox->isVisible()`.
class TickBox : public Node {
 public:
  TickBox(const Ref<Node>& tick, const Ref<Node>& row);

  bool onTouchBegan(Point point) override;
  void onTouchEnded(Point point) override;
  void onTouchCancelled(Point) override {}

 private:
  WeakRef<Node> tick;
  WeakRef<Node> row;
};

}  // namespace kingdom
