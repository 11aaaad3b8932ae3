#pragma once

#include "CommonLib/externPlus.h"
#include "engine/Control.h"
#include "engine/Label.h"
#include "game/CommonPopup/ChangeServer/TransferPackButton.h"
#include "game/utility/nodeDecoration.h"
#include "screen/PopupView.h"
#include "screen/centred.h"

namespace kingdom {

/// What the panels about transfers have in common: the item that one costs, and the pack with more of them.
class TransferPanel : public PopupView {
 protected:
  struct Ui : Layout {
    using Layout::Layout;
    OUTLET(Node, m_buildBG);
    OUTLET(Node, m_infoList);
    OUTLET(Node, bg_nodeCenter);
    OUTLET(Node, m_iconNode);
    OUTLET(Label, m_iconTips);
    OUTLET(Label, m_itemNum);
    OUTLET(ControlButton, m_confirmBtn2, "onConfirmClick2");
    OUTLET(ControlButton, m_tipBtn, "onTipBtnClick");
  };

  /// The list reaches down to the end of the screen.
  void open(Ui& ui, const Outlet<Node>& list, const Outlet<ControlButton>& packButton) {
    load(ui);
    beginPanel(getLang("153550"));
    const double gained = fitPanel(*this, *ui.nodeccb, ui.m_buildBG);
    growDown(*ui.m_infoList, gained);
    growDown(*list, gained);
    addWrapSprite(ui.bg_nodeCenter, "technology_09.png", 455 + gained);
    pack = packButton->add(make<TransferPackButton>());
    ui.m_tipBtn.on([] { host("PopupViewController").call("addPopupTipsView", getLang("153563")); });
  }

  Ref<TransferPackButton> pack;
};

}  // namespace kingdom
