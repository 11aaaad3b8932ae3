/*
 * Fills a calendar row with the day's name, its button and its rewards, in a layout that the
 * deriving cell names.
 */
#include "game/WelfareIntegrate/DayRow.h"

#include "Editor/CustomUtility.h"
#include "game/utility/numberTexts.h"

namespace kingdom {

DayCell::DayCell(std::string layout, const std::string& button, const std::string& callback,
                 std::function<void()> claim)
    : ui(std::move(layout), button, callback) {
  CustomUtility::LoadUi(ui, *this);
  ui.claim.on(std::move(claim));
}

void DayCell::refresh(const DayRow& row) {
  constexpr double side = 78;
  ui.m_pLabelDay->setString(row.name);
  ui.claim->setTitle(row.button);
  ui.claim->setEnabled(row.canClaim);
  for (std::size_t i = 0; i < std::size(ui.slots); ++i) {
    ui.slots[i].show(row.rewards, i, side);
    // A day with three rewards still passes through all five slots, but amounts are read for the
    // first three alone.
    if (i < row.rewards.size()) ui.slots[i].count->setString(CC_CMDITOA(row.rewards[i].amount.value_or(0)));
  }
}

}  // namespace kingdom
