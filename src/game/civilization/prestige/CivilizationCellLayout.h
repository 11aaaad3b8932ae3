#pragma once

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "screen/Layout.h"

namespace kingdom {

/// A row of the civilization screen. One half of it is for the player's own civilization, the other for the rest.
struct CivilizationCellLayout : Layout {
  CivilizationCellLayout() : Layout("CivilizationCell.ccbi", {.groups = {310, 7, 8}}) {}

  OUTLET(Node, m_moveNode);
  OUTLET(Node, spr_cellBg);
  OUTLET(Label, m_nameLabel);
  OUTLET(Node, m_picNode);
  OUTLET(Label, m_numLabel);
  OUTLET(Label, m_allNumLabel);
  OUTLET(Label, m_otherLabel);
  OUTLET(Label, m_prestigeTip);
  OUTLET(Node, node_curCivilIcon);
  OUTLET(Node, node_progressSize);
  OUTLET(Node, m_progressLblNode);
  OUTLET(Label, m_prestigeLabel);
  OUTLET(Sprite, m_iconSprite);
  OUTLET(Node, m_buffBaseNode);
  OUTLET(Label, m_loadLabel);
  OUTLET(ControlButton, m_buffMoreBtn, "onClickBuffMore");
  OUTLET(ControlButton, m_getMoreBtn, "onGetMorePresClick");
  // Where the guide points, on phones and on tablets
  OUTLET(Node, m_guideNode1);
  OUTLET(Node, m_guideNode2);
  OUTLET(Node, m_guideNode3);
  OUTLET(Node, m_guideNode11);
  OUTLET(Node, m_guideNode22);
  OUTLET(Node, m_guideNode33);

  OUTLET(Node, m_cellNode);
  OUTLET(Node, spr_bg);
  OUTLET(Label, m_otherNameLabel);
  OUTLET(Label, m_otherNumLabel);
  OUTLET(Label, m_otherAllNumLabel);
  OUTLET(Label, m_otherAllNumTitleLabel);
  OUTLET(Node, m_otherPicNode);
  OUTLET(Label, m_changeLabel);
  OUTLET(ControlButton, m_changeBtn, "onChangeButtonClick");
};

}  // namespace kingdom
