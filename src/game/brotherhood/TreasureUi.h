#pragma once

#include "engine/Label.h"
#include "screen/Layout.h"

namespace kingdom {

/// The screen of the mine.
struct TreasureUi : Layout {
  TreasureUi() : Layout("BaozangView_v2.ccbi", {.groups = {207, 306}}) {}
  void loaded() override;

  /// A part of the bar, and what stands on it.
  void showProgress(double part, const std::string& text) const;
  void showBox(bool isOpen) const;

  OUTLET(Node, m_viewBg);
  OUTLET(Label, m_newtips1);
  OUTLET(Label, m_newtips2);
  // The friends
  OUTLET(Node, m_friendNode);
  OUTLET(ControlButton, m_btnCallHelp, "onCallHelpClick");
  OUTLET(ControlButton, m_btnRecord, "onRecordClick");
  OUTLET(ControlButton, m_fbInfoBtn, "onFBInfoBtnClick");
  OUTLET(ControlButton, m_friendInfoBtn, "onfriendInfoClick");
  // What stands below the box, by how things are
  OUTLET(Node, m_buttomNode);
  OUTLET(Node, m_fbLoginNode);
  OUTLET(Node, m_loginTipNode);
  OUTLET(ControlButton, m_loginBtn, m_fbLoginNode, "onLoginClick");
  OUTLET(Node, m_lockNode);
  OUTLET(Label, m_timeTxt, m_lockNode);
  OUTLET(Node, m_helpNode);
  OUTLET(Node, m_helpTipNode);
  OUTLET(Label, m_helpDesc, m_helpNode);
  // The box
  OUTLET(Node, m_boxNode);
  OUTLET(Node, m_boxOpen);
  OUTLET(Node, m_boxClose);
  OUTLET(Node, m_boxEffectNode);
  OUTLET(Node, m_clickRewardArea);
  OUTLET(Node, m_progress);
  OUTLET(Label, m_lvTxt);
  OUTLET(ControlButton, m_btnLv, "onLvClick");
  OUTLET(ControlButton, m_expHelpBtn, "onExpHelpClick");
  // What explains all this
  OUTLET(ControlButton, m_helpBtn, "onHelpClick");
  OUTLET(Node, m_introNode);
  OUTLET(Node, m_rewardShowNode);
  OUTLET(Label, m_loginDesc, m_fbLoginNode);
  OUTLET(Label, m_cdDesc, m_lockNode);
};

}  // namespace kingdom
