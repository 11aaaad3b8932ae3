#pragma once

#include <functional>

#include "engine/Label.h"
#include "engine/TableView.h"
#include "game/city/mineRewards.h"
#include "screen/Layout.h"

namespace kingdom {

/// A step with the player's score, which tells how far he has come.
struct MineStepRow {
  MineStep step;
  double ownScore = 0;
  std::function<void(std::int64_t index)> claim;
};

/// A piece of the bar on which rewards for scores stand, and the box at its end. It glows while it waits to be claimed.
class WorldMineRankPointCell : public TableViewCell {
 public:
  void build();
  void refresh(const MineStepRow& shown);

 private:
  struct Ui : Layout {
    Ui() : Layout("WorldMineRankPointCell.ccbi") {}
    OUTLET(Label, m_curPointLbl);
    OUTLET(Node, m_progress);
    OUTLET(Node, m_rewardEmptySp);
    OUTLET(Node, m_rewardSp);
    OUTLET(Node, node_particle);
    OUTLET(ControlButton, m_rewardBtn, "onClickGetReward");
  } ui;
  MineStepRow row;
};

}  // namespace kingdom
