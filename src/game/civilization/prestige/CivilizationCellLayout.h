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
  OUTLET(Label, m_nameLabel, m_moveNode);
  OUTLET(Node, m_picNode);
  OUTLET(Label, m_numLabel, m_moveNode);
  OUTLET(Label, m_allNumLabel, m_moveNode);
  OUTLET(Label, m_otherLabel, m_moveNode);
  OUTLET(Label, m_prestigeTip, m_moveNode);
  OUTLET(Node, node_curCivilIcon);
  OUTLET(Node, node_progressSize);
  OUTLET(Node, m_progressLblNode, m_moveNode);
  OUTLET(Label, m_prestigeLabel, m_moveNode);
  OUTLET(Sprite, m_iconSprite, m_moveNode);
  OUTLET(Node, m_buffBaseNode, m_moveNode);
  OUTLET(Label, m_loadLabel, m_moveNode);
  OUTLET(ControlButton, m_buffMoreBtn, m_moveNode, "onClickBuffMore");
  OUTLET(ControlButton, m_getMoreBtn, m_moveNode, "onGetMorePresClick");
  // Where the guide points, on phones and on tablets
  OUTLET(Node, m_guideNode1);
  OUTLET(Node, m_guideNode2);
  OUTLET(Node, m_guideNode3);
  OUTLET(Node, m_guideNode11);
  OUTLET(Node, m_guideNode22);
  OUTLET(Node, m_guideNode33);

  OUTLET(Node, m_cellNode);
  OUTLET(Node, spr_bg, m_cellNode);
  OUTLET(Label, m_otherNameLabel, m_cellNode);
  OUTLET(Label, m_otherNumLabel, m_cellNode);
  OUTLET(Label, m_otherAllNumLabel, m_cellNode);
  OUTLET(Label, m_otherAllNumTitleLabel, m_cellNode);
  OUTLET(Node, m_otherPicNode);
  OUTLET(Label, m_changeLabel, m_cellNode);
  OUTLET(ControlButton, m_changeBtn, m_cellNode, "onChangeButtonClick");
};

}  // namespace kingdom
