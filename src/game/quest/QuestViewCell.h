#pragma once

#include "engine/Label.h"
#include "engine/TableView.h"
#include "game/quest/quests.h"
#include "screen/AnimatedLayout.h"
#include "screen/WaitGuard.h"

namespace kingdom {

/// A quest in the list of the quest screen.
struct QuestRow {
  Quest quest;
  int index = 0;
};

/// Shows how far a quest is, with a button that tells more of it or takes its reward.
class QuestViewCell : public TableViewCell {
 public:
  void build();
  void refresh(const QuestRow& row);

 private:
  void show();
  void showButtons();
  void onRewardBtnClick();

  struct Ui : AnimatedLayout {
    Ui() : AnimatedLayout("QuestCellTask_v2.ccbi", {.controller = "QuestMainLuaCell"}) {}
    OUTLET(Node, m_picHead);
    OUTLET(Label, m_nameTxt);
    OUTLET(Label, m_titleTxt);
    OUTLET(Node, m_progress);
    OUTLET(Label, m_progressTxt);
    OUTLET(ControlButton, m_btnGoTo, "onGoToBtnClick");
    OUTLET(ControlButton, m_btnReward, "onRewardBtnClick");
  } ui;
  QuestRow row;
  WaitGuard wait{-1, {}};  ///< from the claim until the row shows what came of it
};

}  // namespace kingdom
