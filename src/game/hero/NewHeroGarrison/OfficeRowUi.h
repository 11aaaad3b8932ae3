#pragma once

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "screen/Layout.h"

namespace kingdom {

/// The layout of an office in the list of offices.
struct OfficeRowUi : Layout {
  OfficeRowUi() : Layout("HeroGarrisonCell_new.ccbi", {.groups = {7}}) {}

  // Its title, with how many posts are filled
  OUTLET(Node, m_Node2);
  OUTLET(Sprite, m_iconSprite, m_Node2);
  OUTLET(Sprite, spr_titleBg, m_Node2);
  OUTLET(Sprite, m_arrowSprite, m_Node2);
  OUTLET(Label, m_desLabel, m_Node2);
  OUTLET(Sprite, m_numSpr, m_Node2);
  OUTLET(Label, m_unlockNumLabel, m_Node2);
  OUTLET(ControlButton, m_clickBtn_serial, m_Node2, "onClickCellTitle");

  // What opens below it: the posts, and what their holders give
  OUTLET(Node, m_Node1);
  OUTLET(Node, m_headListNode, m_Node1);
  OUTLET(Node, node_buffList, m_Node1);
  OUTLET(Node, m_buffListTableView, node_buffList);
  OUTLET(Label, m_desLabel1, m_Node1);
  OUTLET(Label, m_desLabel2, m_Node1);
  OUTLET(Label, m_desLabel3, m_Node1);
  OUTLET(Sprite, m_arrSprite, m_Node1);
  OUTLET(ControlButton, m_moreBtn, m_Node1, "onClickCellMore");
};

}  // namespace kingdom
