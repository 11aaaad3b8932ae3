#pragma once

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "game/fortress/expeditionStages.h"
#include "screen/Layout.h"
#include "screen/RewardDetails.h"

namespace kingdom {

/// The way to a point milestone of the expedition and the chest that waits there. A tap tells what is inside.
class FortressProNode : public Node {
 public:
  explicit FortressProNode(const PointMilestone& milestone);
  /// A larger chest than the others.
  void setIsSpecial(bool isSpecial) {
    if (ui.m_box) ui.m_box->setScale(isSpecial ? 1.1 : 0.9);
  }

 private:
  std::int64_t points() const;
  bool isTaken() const;
  void refreshView();
  void showEdge(double part);
  void showBox(bool isFull);

  const PointMilestone data;
  Ref<RewardDetails> details;
  struct Ui : Layout {
    Ui() : Layout("FortressProNode") {}
    OUTLET(Sprite, m_bar);
    OUTLET(Label, m_topLabel);
    OUTLET(Label, m_bottomLabel);
    OUTLET(Node, m_parNode);
    OUTLET(Sprite, m_box);
    OUTLET(Node, m_boxParNode);
    OUTLET(Node, m_boxParNode2);
    OUTLET(Node, m_touchNode);
  } ui;
};

}  // namespace kingdom
