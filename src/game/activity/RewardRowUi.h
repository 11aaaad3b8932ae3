#pragma once

#include <vector>

#include "engine/Label.h"
#include "screen/Layout.h"
#include "screen/Reward.h"

namespace kingdom {

/// A row of an event: what is to do, its rewards, five in a line, and two buttons. It grows with the lines.
struct RewardRowUi : Layout {
  using Layout::Layout;
  void loaded() override;

  static Size sizeFor(std::size_t rewards);

  struct Look {
    double side;  ///< of a picture
    bool hasFrame = false;
    Ref<Node> clip = nullptr;  ///< where a finger on a reward counts
  };
  void showRewards(const std::vector<Reward>& rewards, const Look& look);

  OUTLET(Label, m_nameLabel);
  OUTLET(Node, m_bg1);
  OUTLET(Node, m_bg2);
  OUTLET(Node, m_iconNode);
  OUTLET(ControlButton, m_Button1, "onButton1Click");
  OUTLET(ControlButton, m_Button2, "onButton2Click");

 private:
  // As laid out for one line
  Size ground1;
  Size ground2;
  double nameY = 0;
};

}  // namespace kingdom
