#pragma once

#include "engine/Label.h"
#include "game/CommonPopup/Knight/badges.h"
#include "screen/AnimatedLayout.h"

namespace kingdom {

/// A place of the panel for one badge.
struct BadgeSlot {
  enum Look { Still, Blinking };

  BadgeSlot(Layout& ui, const std::string& name, const std::string& anchor)
      : place(ui, "m_" + name + "BedgeNode"), title(ui, "m_" + name + "TitleLabel"), anchor(ui, anchor) {}

  void clear() const;
  void show(const Badge& badge, Look look = Still) const;
  /// A new badge swells, and its name rises from it.
  void celebrate(const std::string& text) const;

  Outlet<Node> place;
  Outlet<Label> title;
  Outlet<Node> anchor;  ///< where sparks fly
};

/// The panel on which badges are composed and taken apart: one slot above a pair of the lower level.
struct BadgePanelUi : AnimatedLayout {
  BadgePanelUi()
      : AnimatedLayout("BedgeComposeView_lua.ccbi",
                       {.groups = {306, 305, 100, 11}, .controller = "BedgeComposeViewOwner"}) {}
  void loaded() override;

  /// Lets the middle be so much higher.
  void stretch(double by) const;
  void showDecoration(bool isShown) const;

  OUTLET(ControlButton, m_tab1, "onClickTab1");
  OUTLET(ControlButton, m_tab2, "onClickTab2");
  OUTLET(ControlButton, m_composeBtn, "onClickComposeBtn");
  OUTLET(ControlButton, m_batchBtn, "onClickBatchBtn");
  OUTLET(ControlButton, m_helpBtn, "onHelpBtnClick");
  BadgeSlot whole{*this, "p", "m_midHNode"};
  BadgeSlot left{*this, "s1", "m_lNode"};
  BadgeSlot right{*this, "s2", "m_rNode"};
  OUTLET(Label, m_numLabel);
  OUTLET(Node, m_bagNode);
  OUTLET(Node, m_cr1Spr);
  OUTLET(Node, m_cr2Spr);
  OUTLET(Node, m_cr3Spr);
  OUTLET(Node, m_cr4Spr);
  OUTLET(Node, m_lLine);
  OUTLET(Node, m_rLine);
  OUTLET(Node, m_lzhu);
  OUTLET(Node, m_rzhu);
  OUTLET(Node, m_midNode);
  OUTLET(Node, m_bottomNode);
  OUTLET(Node, m_bgNode);
  OUTLET(Node, m_buildBG);
};

}  // namespace kingdom
