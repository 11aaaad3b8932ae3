/*
 * Binds the nodes, labels and buttons of the refining screen to members, so that the screen's code
 * can reach them by name. Two pages, node_XL and node_SX, hold nearly all of it, and the buttons
 * also name their handlers. An outlet that names another outlet stands below it; keep that order
 * when adding one, since members are initialized in the order of their declaration.
 */
#pragma once

#include "engine/Label.h"
#include "screen/Layout.h"

namespace kingdom {

/// The layout of the refining screen.
struct RefineUi : Layout {
  RefineUi()
      : Layout("HeroPropertyLayerXLForLua.ccbi", {.viewType = 1, .groups = {105, 502}, .enlargeOnTablet = true}) {}

  OUTLET(Node, m_bg);
  OUTLET(Node, img_heroBody);
  OUTLET(Node, node_Bottom);
  OUTLET(Label, txt_title);
  OUTLET(ControlButton, btn_talent, "onClickTalent");

  // The two pages and their tabs
  OUTLET(ControlButton, btn_XL, "onXLClick");
  OUTLET(ControlButton, btn_SX, "onSXClick");
  OUTLET(Label, txt_btnXLTitle);
  OUTLET(Label, txt_btnSXTitle);
  OUTLET(Node, node_XL);
  OUTLET(Node, node_SX);

  // Refining
  OUTLET(Node, node_hyperTitle, node_XL);
  OUTLET(Label, txt_titleList, node_XL);
  OUTLET(Node, m_infoList, node_XL);
  OUTLET(Node, node_back, node_XL);
  OUTLET(Node, node_backTxt, node_back);
  OUTLET(ControlButton, btn_back, node_back, "onBackBigClick");
  OUTLET(Node, node_fragment, node_XL);
  OUTLET(Node, node_fragmentNum, node_XL);
  OUTLET(ControlButton, btn_fragment, node_XL, "onFragmentBigClick");

  // Other kinds, for gold
  OUTLET(Node, node_btnXLCT, node_XL);
  OUTLET(ControlButton, btn_XLCT, node_btnXLCT, "onXLCTClick");
  // The label names cross over: this one sits beside node_btnGold, while txt_btnGoldName and
  // txt_btnGoldNum belong to the group with node_btnFragment. Choose a label by its group, not by
  // the currency in its name.
  OUTLET(Label, txt_btnFragmentName, node_btnXLCT);
  OUTLET(Label, txt_btnFragmentNum, node_btnXLCT);
  OUTLET(Node, node_btnGold, node_btnXLCT);

  // Other values, for fragments
  OUTLET(Node, node_btnXLSX, node_XL);
  OUTLET(ControlButton, btn_XLSX, node_btnXLSX, "onXLSXClick");
  OUTLET(Label, txt_btnGoldName, node_btnXLSX);
  OUTLET(Node, node_btnXLSXtxt, node_btnXLSX);
  OUTLET(Label, txt_btnGoldNum, node_btnXLSXtxt);
  OUTLET(Node, node_btnFragment, node_btnXLSXtxt);

  // Ten times at once
  OUTLET(Node, node_btnXLSX_10, node_XL);
  OUTLET(ControlButton, btn_XLSX_10, node_btnXLSX_10, "onXLSXClick_10");
  OUTLET(Label, txt_btnGoldName_10, node_btnXLSX_10);
  // Unlike txt_btnGoldNum, which hangs on node_btnXLSXtxt, this number hangs directly on the
  // button's own group.
  OUTLET(Label, txt_btnGoldNum_10, node_btnXLSX_10);
  OUTLET(Node, node_btnFragment_10, node_btnXLSX_10);

  // Attributes
  OUTLET(Label, txt_XL_title1, node_SX);
  OUTLET(Label, txt_XL_title2, node_SX);
  OUTLET(Node, node_XL_List1, node_SX);
  OUTLET(Node, node_XL_List2, node_SX);
};

}  // namespace kingdom
