#pragma once

#include <string>

#include "engine/Label.h"
#include "screen/PopupView.h"

namespace kingdom {

/// What the two panels of the manual have in common.
class ManualPanel : public PopupView {
 protected:
  /// False when the game or the layout fails.
  void open();

  struct Ui : Layout {
    Ui() : Layout("Manual_lua.ccbi", {.groups = {11, 506}}) {}
    OUTLET(Label, m_titleTxt);
    OUTLET(Node, m_listNode);
    OUTLET(Node, m_detailNode);
    OUTLET(Node, m_detailListNode, m_detailNode);
    OUTLET(Node, m_detailPicNode, m_detailNode);
    OUTLET(Label, m_detailNameLabel, m_detailNode);
    OUTLET(Label, m_detailDesLabel, m_detailNode);
    OUTLET(ControlButton, m_tipBtn, "onTipBtnClick");
  } ui;
};

/// Shows the picture of a group, which the game downloads, cut to a size.
void showManualPicture(const Outlet<Node>& place, const std::string& picture, Size size);

}  // namespace kingdom
