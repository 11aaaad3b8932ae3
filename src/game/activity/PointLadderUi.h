#pragma once

#include "engine/Label.h"
#include "screen/Layout.h"
#include "screen/particles.h"

namespace kingdom {

/// An event whose points climb a ladder of chests: the ladder, what the chests hold, and the way to the ranking.
struct PointLadderUi : Layout {
  using Layout::Layout;
  void showRankingButton(bool hasRanking) {
    m_rankListNode->setVisible(hasRanking);
    if (!hasRanking) return;
    for (const char* sparks : {"Rose_3", "VIPGlow_3"}) addParticle(*m_rankListPar, sparks);
  }

  OUTLET(Label, m_titleLabel);
  OUTLET(Label, m_listTitleLabel);
  OUTLET(Label, m_hasBuyLabel);
  OUTLET(Label, m_shouldBuyLabel);
  OUTLET(Label, m_timeLeftLbl);
  OUTLET(Node, m_animShow);
  OUTLET(Node, m_stepList);
  OUTLET(Node, m_rewardListNode);
  OUTLET(Node, m_rankListNode);
  OUTLET(Node, m_rankListPar, m_rankListNode);
  OUTLET(ControlButton, m_closeBtn, "onClickClose");
  OUTLET(ControlButton, m_helpBtn, "onHelpBtnClick");
  OUTLET(ControlButton, m_rankListBtn, m_rankListNode, "onClickRankList");
};

}  // namespace kingdom
