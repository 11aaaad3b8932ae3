#pragma once

#include "engine/Label.h"
#include "screen/Layout.h"

namespace kingdom {

/// What the panels of rankings have in common: one's own place above a list, on a wall as high as the screen.
struct RankLayout : Layout {
  using Layout::Layout;
  void loaded() override;

  OUTLET(Node, m_buildBG);
  OUTLET(Node, m_totalNode);
  OUTLET(Node, m_infoList);
  OUTLET(Label, m_rankTitle);
  OUTLET(Label, m_rankText);
  OUTLET(Label, m_textTitle1);
  OUTLET(Label, m_textTitle2);
  OUTLET(ControlButton, m_tipBtn, "onTipBtnClick");
};

}  // namespace kingdom
