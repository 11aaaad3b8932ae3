#pragma once

#include <optional>

#include "CommonLib/Singleton.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "screen/AnimatedLayout.h"

namespace kingdom {

/// The quest screen, whose parts share one layout.
struct QuestLayout : AnimatedLayout {
  QuestLayout()
      : AnimatedLayout("QuestViewNewCCB_v2.ccbi",
                       {.groups = {101, 504, 505, 513, 310, 8, 7}, .controller = "QuestMainLuaView"}) {}
  OUTLET(Node, m_advBaseNode);
  OUTLET(Node, m_advNode);
  OUTLET(Node, m_viewBaseNode);
  OUTLET(Node, m_viewBg);

  // The recommended quest
  OUTLET(Node, m_recommandBG);
  OUTLET(Node, m_recommentBg);
  OUTLET(Label, m_nameTxt, m_recommandBG);
  OUTLET(Label, m_descTxt, m_recommandBG);
  OUTLET(Node, m_headNode, m_recommandBG);
  OUTLET(Node, m_proNode, m_recommandBG);
  OUTLET(Node, m_progress, m_proNode);
  OUTLET(Label, m_progressTxt, m_recommandBG);
  OUTLET(Node, m_rewardIcon, m_recommandBG);
  OUTLET(Label, m_rewardNum, m_recommandBG);
  OUTLET(Node, m_splitString);
  OUTLET(ControlButton, m_btnReward, m_recommandBG, "onRewardBtnClick");
  OUTLET(Label, m_noRecommendTxt);

  // The others
  OUTLET(Node, m_listContainer);
  OUTLET(Label, m_noQuestText);

  // The stage with its chest
  OUTLET(Node, m_stageNode);
  OUTLET(Node, m_stagePro, m_stageNode);
  OUTLET(Node, m_stageMoveNode, m_stageNode);
  OUTLET(Node, m_progressFront, m_stageNode);
  OUTLET(Node, m_progressEnd, m_stageNode);
  OUTLET(Label, m_stageStartLabel, m_stageNode);
  OUTLET(Label, m_stageEndLabel, m_stageNode);
  OUTLET(Node, m_boxIconNode, m_stageNode);
  OUTLET(ControlButton, m_stageBtn, m_stageNode, "onClickStageBtn");
  OUTLET(Node, m_stageGuideNode, m_stageNode);
  OUTLET(Node, m_particleNode);
  OUTLET(Node, m_fire);
  OUTLET(Node, m_fireNode1);
  OUTLET(Node, m_fireNode2);
};

/// What the quest screen remembers from one opening to the next.
struct QuestMemory : Singleton<QuestMemory> {
  std::optional<Point> worldPt;  ///< where the last claim was pressed, until sparks have flown from there
  std::string m_guideKey;        ///< the last that the game's guide has asked for
  int m_changeIndex = -1;        ///< the row whose claim was pressed last, until it has changed
};

}  // namespace kingdom
