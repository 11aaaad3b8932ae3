/*
 * Declares the table row for one boss and the data that it is drawn from. Whoever fills the list
 * judges state and price beforehand and hands them over in AllianceBossRow; the cell decides only
 * how they look.
 */
#pragma once

#include "engine/Control.h"
#include "engine/Label.h"
#include "engine/TableView.h"
#include "game/allianceBoss/bossStates.h"
#include "screen/Countdown.h"
#include "screen/Layout.h"
#include "screen/RewardDetails.h"

namespace kingdom {

struct AllianceBossRow {
  AllianceBoss boss;
  BossState state = BossState::Closed;
  bool isFree = false;
  // The cell calls this without a check, and an empty std::function throws when called, so a row
  // that can be tapped needs one.
  std::function<void()> tapped;
};

/// A boss, what it costs, and why it can't be summoned.
class AllianceBossCell : public TableViewCell {
 public:
  AllianceBossCell();
  void refresh(const AllianceBossRow& shown);

 private:
  void showState();
  void showLevel();

  struct Ui : Layout {
    Ui() : Layout("AllianceBossCell.ccbi") {}
    OUTLET(Node, m_mainNode);
    OUTLET(Node, m_picNode);
    OUTLET(Node, m_levelNode);
    OUTLET(Label, m_desLabel);
    OUTLET(Node, m_numNode);
    OUTLET(Node, m_numIconNode);
    OUTLET(Label, m_numLabel, m_numNode);
    OUTLET(Node, m_Node1);
    OUTLET(Node, m_Node2);
    OUTLET(Node, m_Node3);
    OUTLET(Node, m_cornerNode1);
    OUTLET(Node, m_cornerNode2);
    OUTLET(Node, m_cornerNode3);
    OUTLET(Node, m_lockSprite);
    OUTLET(Node, m_coverSprite);
    OUTLET(Node, m_timeNode);
    OUTLET(Label, m_timeLabel, m_timeNode);
    OUTLET(ControlButton, m_awardButton, "onAwardButtonClick");
  } ui;
  // A copy of what was shown last. The handlers are set up once in the constructor and read it
  // when they run, so they act for the present boss.
  AllianceBossRow row;
  Ref<Countdown> countdown;
  Ref<RewardDetails> rewards;
};

}  // namespace kingdom
