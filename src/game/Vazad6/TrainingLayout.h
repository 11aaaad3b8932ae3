/*
 * Binds the nodes, labels and buttons of the training screen to members, so that other classes can
 * work on them through one object. The bindings go by name, for nodes as for click handlers, so a
 * member or handler can only be renamed together with its entry in the layout file, odd spellings
 * included. An outlet that names another one stands below it, because C++ initializes members in
 * the order of their declaration.
 */
#pragma once

#include "engine/Label.h"
#include "screen/Layout.h"

namespace kingdom {

/// The nodes of the training screen, with the captions that stay.
struct TrainingLayout : Layout {
  TrainingLayout() : Layout("productionNewSoilderView.ccbi", {.viewType = 2}) {}
  void loaded() override;

  OUTLET(Node, m_arcNode);
  OUTLET(ControlButton, m_leftArrow, "onLeftBtnClick");
  OUTLET(ControlButton, m_rightArrow, "onRightBtnClick");
  OUTLET(Node, m_soilderTabSprite);
  OUTLET(Node, m_soldierBg);
  OUTLET(Node, m_soldierIconNode);
  OUTLET(Node, m_particleNode);
  OUTLET(Node, m_topNode);
  OUTLET(Node, m_nodeShortInfo);
  OUTLET(Node, m_tipsNode);
  OUTLET(Label, m_armyNameLabel);
  OUTLET(Label, m_txtAttack);
  OUTLET(Label, m_txtDefence);
  OUTLET(Label, m_txtHP);
  // Three bars and then their backs, in one order. AttributeBars pairs fronts and backs by index,
  // so arrays made of them must keep it.
  OUTLET(Node, m_barAttack);
  OUTLET(Node, m_barDefence);
  OUTLET(Node, m_barHP);
  OUTLET(Node, m_barAttackBack);
  OUTLET(Node, m_barDefenceBack);
  OUTLET(Node, m_barHPBack);
  OUTLET(Node, m_nodeProgress);
  OUTLET(Label, m_numTxt);
  OUTLET(Label, m_numValueTxt);
  OUTLET(Node, m_lockTxt);
  OUTLET(Node, m_unlockInfoList);
  OUTLET(Node, m_newIcon);
  OUTLET(Label, m_effTxt);
  OUTLET(Node, m_sliderNode);
  OUTLET(Node, m_useEditNode, m_sliderNode);
  OUTLET(ControlButton, m_addBtn, m_sliderNode, "onAddClick");
  OUTLET(ControlButton, m_reduceBtn, m_sliderNode, "onReduceClick");
  OUTLET(ControlButton, m_infoBtn, "onInfoBtnClick");
  OUTLET(Node, m_makeResNode);
  // TrainingQueuePanel::watch() hides this while a training runs and shows m_cdBarNode in its
  // place, so just one of the two is visible after that call.
  OUTLET(Node, m_resNode, m_makeResNode);
  OUTLET(Label, m_woodTxt, m_resNode);
  OUTLET(Label, m_stoneTxt, m_resNode);
  OUTLET(Label, m_ironTxt, m_resNode);
  OUTLET(Label, m_foodTxt, m_resNode);
  OUTLET(Label, m_itemTxt, m_resNode);
  OUTLET(Label, m_useWoodTxt, m_resNode);
  OUTLET(Label, m_useStoneTxt, m_resNode);
  OUTLET(Label, m_useIronTxt, m_resNode);
  OUTLET(Label, m_useFoodTxt, m_resNode);
  OUTLET(Label, m_useItemTxt, m_resNode);
  OUTLET(Label, m_timeTxt);
  OUTLET(Node, m_bottomNode);
  OUTLET(ControlButton, m_trainBtn, m_bottomNode, "onTrainBtnClick");
  OUTLET(ControlButton, m_immediateBtn, m_bottomNode, "onImmediateBtnClick");
  OUTLET(Label, m_btnTitle1, m_bottomNode);
  OUTLET(Label, m_btnUseGoldTxt, m_bottomNode);
  OUTLET(Node, m_cdBarNode);
  OUTLET(ControlButton, m_cdBtn, m_cdBarNode, "onClearCDClick");
  OUTLET(Label, m_nameText, m_cdBarNode);
  OUTLET(Label, m_cdBtnTxt, m_cdBarNode);
  OUTLET(Label, m_cdGoldTxt, m_cdBarNode);
  OUTLET(Label, m_timeText, m_cdBarNode);
  OUTLET(Node, m_progressBar, m_cdBarNode);
};

}  // namespace kingdom
