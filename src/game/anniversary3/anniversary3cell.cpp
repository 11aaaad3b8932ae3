/*
 * Shows a week's name on a tab, with a note below it when the week is not the active one, and
 * passes taps on to the callback it was given.
 */
#include "game/anniversary3/anniversary3cell.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/anniversary3/anniversary3help.h"
#include "screen/TapTracker.h"
#include "screen/game.h"

namespace kingdom {

Anniversary3cell::Anniversary3cell(std::size_t shown, std::function<void()> tapped) : week(shown) {
  CustomUtility::LoadUi(ui, *this);
  add(make<TapTracker>(TapLimit{tapSlip()}))->addArea(ui.m_touchNode, std::move(tapped));
  setState(State::Active);
  setSelected(false);
}

void Anniversary3cell::setState(State state) {
  // The whole text is built anew from the name, so notes do not pile up when the state changes
  // again.
  const std::string note = state == State::Active ? "" : "\n" + getLang(state == State::Expired ? "108805" : "115359");
  ui.m_nameLabel->setString(anniversaryWeekName(week) + note);
}

void Anniversary3cell::setSelected(bool isSelected) { ui.m_selectSprite->setVisible(isSelected); }

}  // namespace kingdom
