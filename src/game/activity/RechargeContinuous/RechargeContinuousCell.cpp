/*
 * Draws one day of the event as a row with its rewards, its progress and at most one button.
 * refresh() replaces the kept row, and the handlers set once in the constructor act on whatever
 * row is kept at the press.
 */
#include "game/activity/RechargeContinuous/RechargeContinuousCell.h"

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/controller/LiBaoController.h"

namespace kingdom {

RechargeContinuousCell::RechargeContinuousCell() {
  CustomUtility::LoadUi(ui, *this);
  ui.m_getButton.on([this] { row.claim(row.day.id); });
  ui.m_rechargeButton.on(LiBaoController::openShop);
}

void RechargeContinuousCell::refresh(const TopUpDayRow& shown) {
  constexpr double side = 90;
  row = shown;
  // A slot takes the reward at its own index, so rewards past the fourth have no place here.
  for (std::size_t i = 0; i < std::size(ui.slots); ++i) ui.slots[i].show(row.rewards, i, side);
  const TopUpGoal& day = row.day;
  ui.m_desLabel->setString(getLang("9440043", day.num, day.threshold));
  ui.m_progressLabel->setString(std::to_string(day.gold) + "/" + std::to_string(day.threshold));
  ui.m_progressLabel->setColor(day.gold >= day.threshold ? Color{0, 215, 0} : Color{215, 0, 0});
  showButtons();
}

// A due or taken day shows the claim button, which works only when due. A closed day shows the way
// to the shop if it is today, and otherwise neither button nor progress.
void RechargeContinuousCell::showButtons() {
  const TopUpGoal& day = row.day;
  const bool isOpen = day.status != TopUpGoal::Closed;
  const bool isDue = day.status == TopUpGoal::Due;
  ui.m_getButton->setVisible(isOpen);
  ui.m_getButton->setEnabled(isDue && !isAsked(day.id));
  ui.m_getButton->setTitle(getLang(isDue ? "138029" : "140238"));
  ui.m_rechargeButton->setVisible(!isOpen && day.isToday);
  ui.m_rechargeButton->setTitle(getLang("111910"));
  ui.m_progressLabel->setVisible(isOpen || day.isToday);
}

}  // namespace kingdom
