/*
 * Binds the named nodes of the forge screen's layout to typed outlets, so that the screen and its
 * picker, qualities and progress work on one shared instance. The outlets are grouped by what they
 * serve: what goes in, what comes out, the cost, the forge at work and the panel of choices. An
 * outlet that refers to another one is declared after it.
 */
#pragma once

#include <array>

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "screen/Layout.h"

namespace kingdom {

/// The forge screen's layout, which its sections share.
struct ForgeLayout : Layout {
  ForgeLayout() : Layout("NewEquipMentCreateView.ccbi", {.groups = {100, 305, 306}}) {}

  /// What goes into the forge
  struct MaterialPlace {
    // The number completes all four names: "2" binds m_mate2BG, m_mateNode2, m_mateSpr2 and
    // m_mateLabel2.
    MaterialPlace(Layout& layout, const std::string& number)
        : area(layout, "m_mate" + number + "BG"),
          icon(layout, "m_mateNode" + number),
          empty(layout, "m_mateSpr" + number),
          count(layout, "m_mateLabel" + number) {}
    Outlet<Sprite> area;
    Outlet<Node> icon;
    Outlet<Sprite> empty;
    Outlet<Label> count;
  };
  // The screen indexes these by slot, from 0, so slot 0 uses the names with "1". A piece may need
  // four materials at most.
  std::array<MaterialPlace, 4> materials{{{*this, "1"}, {*this, "2"}, {*this, "3"}, {*this, "4"}}};
  OUTLET(Sprite, m_resEquipBG);
  OUTLET(Node, m_resEIconNode);
  OUTLET(Sprite, m_noEquip);
  OUTLET(Sprite, m_equipAddSpr);
  OUTLET(Sprite, m_addBlackSprite);
  OUTLET(Node, m_iconBlackNode);
  // The window of stones opens 40 above this.
  OUTLET(Node, m_pNode4);
  // A tap here changes the rate, and a touch that begins here leaves the attributes of a quality
  // open.
  OUTLET(Sprite, m_multTouchSprite);
  OUTLET(Label, m_doubleLabel);

  /// What comes out
  OUTLET(Label, m_nameLabel);
  OUTLET(Node, m_newEIconNode);
  OUTLET(Node, m_percentNode);
  OUTLET(Node, m_colorBarNode, m_percentNode);
  OUTLET(Node, m_desNode);
  OUTLET(Node, m_desListTableView, m_desNode);
  OUTLET(Sprite, m_degBg, m_desNode);
  OUTLET(Sprite, m_arrowSprDes, m_desNode);

  /// What it costs
  OUTLET(Node, m_costNode);
  OUTLET(Node, m_resIconNode, m_costNode);
  OUTLET(Label, m_resNumLabel, m_costNode);
  OUTLET(Label, m_costLabel, m_costNode);
  OUTLET(Node, m_addResNode, m_costNode);
  OUTLET(ControlButton, m_addResBtn, m_costNode, "onAddResBtnClick");
  OUTLET(Label, m_timeLabel);
  OUTLET(Label, m_errorLabel);
  OUTLET(ControlButton, m_equipCrtBtn, "onClickEquipCrtBtn");
  OUTLET(Label, m_btnMsgLabel);

  /// The forge at work
  OUTLET(Node, m_infoNode);
  OUTLET(Node, m_barNode);
  OUTLET(Sprite, m_timeBar, m_barNode);
  OUTLET(Label, m_barLabel, m_barNode);
  OUTLET(Node, m_speedNode);
  OUTLET(Label, m_speedMsgLabel, m_speedNode);
  OUTLET(Label, m_inBtnGoldNum, m_speedNode);
  OUTLET(Node, m_forgeInnerNode1);
  OUTLET(Node, m_particleNode);
  OUTLET(Node, m_popNode);
  OUTLET(Node, m_pNodeCenter);
  OUTLET(Node, m_pNodeEquip);
  OUTLET(Node, m_pNodeSL);
  OUTLET(Node, m_pNodeSR);
  OUTLET(Node, m_pNodeLL);
  OUTLET(Node, m_pNodeLR);

  /// The panel of things to choose from
  OUTLET(Node, m_selNode);
  OUTLET(Node, m_infoList, m_selNode);
  OUTLET(Label, m_selTitleLabel, m_selNode);
  OUTLET(Label, m_selBottomLabel, m_selNode);
  OUTLET(Label, m_noMateLabel, m_selNode);
  // What was chosen flies to a point 40 above this arrow.
  OUTLET(Sprite, m_arrowSpr);
  OUTLET(ControlButton, m_getMoreBtn, m_selNode);
  OUTLET(Node, m_flyNode);
};

}  // namespace kingdom
