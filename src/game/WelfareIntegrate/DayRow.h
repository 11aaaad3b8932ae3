#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/Control.h"
#include "engine/TableView.h"
#include "game/LiBao/RewardSlot.h"

namespace kingdom {

/// A day of a calendar: what it gives, and the button that claims it.
struct DayRow {
  std::string name;
  std::vector<Reward> rewards;
  std::string button;
  bool canClaim = false;
};

/// Shows the first five rewards of a day. A list of another layout derives from this, with the names of its button and
/// of the callback.
class DayCell : public TableViewCell {
 public:
  DayCell(std::string layout, const std::string& button, const std::string& callback, std::function<void()> claim);
  void refresh(const DayRow& row);

 private:
  struct Ui : Layout {
    Ui(std::string layout, const std::string& button, const std::string& callback)
        : Layout(std::move(layout)), claim(*this, button, callback) {}
    OUTLET(Label, m_pLabelDay);
    Outlet<ControlButton> claim;
    RewardSlot slots[5] = {{*this, "m_pNode1", "m_iconNode1", "m_numLabel1"},
                           {*this, "m_pNode2", "m_iconNode2", "m_numLabel2"},
                           {*this, "m_pNode3", "m_iconNode3", "m_numLabel3"},
                           {*this, "m_pNode4", "m_iconNode4", "m_numLabel4"},
                           {*this, "m_pNode5", "m_iconNode5", "m_numLabel5"}};
  } ui;
};

}  // namespace kingdom
