/*
 * Declares the list row for one day of the event, and the data that the view hands to it: the day,
 * its rewards and the way to claim them.
 */
#pragma once

#include "engine/TableView.h"
#include "game/LiBao/RewardSlot.h"
#include "game/activity/RechargeContinuous/topUpDays.h"

namespace kingdom {

struct TopUpDayRow {
  TopUpGoal day;
  std::vector<Reward> rewards;
  // Gets the day's id and leads back to the view, so the cell itself sends nothing.
  std::function<void(const std::string& id)> claim;
};

/// A day with its rewards and what is missing.
class RechargeContinuousCell : public TableViewCell {
 public:
  RechargeContinuousCell();
  void refresh(const TopUpDayRow& shown);

 private:
  void showButtons();

  struct Ui : Layout {
    Ui() : Layout("RechargeContinuousCell.ccbi", {.groups = {305}}) {}
    OUTLET(Label, m_desLabel);
    OUTLET(Label, m_progressLabel);
    OUTLET(ControlButton, m_getButton, "onGetButtonClick");
    OUTLET(ControlButton, m_rechargeButton, "onRechargeButtonClick");
    // Each slot registers its outlets with this layout, whose base is constructed before its
    // members. The names must match those in the ccbi file.
    RewardSlot slots[4] = {{*this, "m_Node1", "m_iconNode1", "m_Label1"},
                           {*this, "m_Node2", "m_iconNode2", "m_Label2"},
                           {*this, "m_Node3", "m_iconNode3", "m_Label3"},
                           {*this, "m_Node4", "m_iconNode4", "m_Label4"}};
  } ui;
  TopUpDayRow row;
};

}  // namespace kingdom
