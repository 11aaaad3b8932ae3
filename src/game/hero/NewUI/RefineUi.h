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
  OUTLET(Node, node_hyperTitle);
  OUTLET(Label, txt_titleList);
  OUTLET(Node, m_infoList, node_XL);
  OUTLET(Node, node_back);
  OUTLET(Node, node_backTxt, node_back);
  OUTLET(ControlButton, btn_back, node_back, "onBackBigClick");
  OUTLET(Node, node_fragment);
  OUTLET(Node, node_fragmentNum);
  OUTLET(ControlButton, btn_fragment, "onFragmentBigClick");

  // Other kinds, for gold
  OUTLET(Node, node_btnXLCT);
  OUTLET(ControlButton, btn_XLCT, "onXLCTClick");
  OUTLET(Label, txt_btnFragmentName);
  OUTLET(Label, txt_btnFragmentNum);
  OUTLET(Node, node_btnGold);

  // Other values, for fragments
  OUTLET(Node, node_btnXLSX);
  OUTLET(ControlButton, btn_XLSX, "onXLSXClick");
  OUTLET(Label, txt_btnGoldName);
  OUTLET(Node, node_btnXLSXtxt);
  OUTLET(Label, txt_btnGoldNum);
  OUTLET(Node, node_btnFragment);

  // Ten times at once
  OUTLET(Node, node_btnXLSX_10);
  OUTLET(ControlButton, btn_XLSX_10, node_btnXLSX_10, "onXLSXClick_10");
  OUTLET(Label, txt_btnGoldName_10);
  OUTLET(Label, txt_btnGoldNum_10);
  OUTLET(Node, node_btnFragment_10);

  // Attributes
  OUTLET(Label, txt_XL_title1);
  OUTLET(Label, txt_XL_title2);
  OUTLET(Node, node_XL_List1, node_SX);
  OUTLET(Node, node_XL_List2, node_SX);
};

}  // namespace kingdom
