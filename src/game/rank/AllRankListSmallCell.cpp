/*
 * Draws a menu row with a ranking's name and hands the action given by its creator to a tap
 * tracker over the row's background.
 */
#include "game/rank/AllRankListSmallCell.h"

#include "Editor/CustomUtility.h"
#include "screen/TapTracker.h"

namespace kingdom {

AllRankListSmallCell::AllRankListSmallCell(const std::string& name, std::function<void()> open) {
  CustomUtility::LoadUi(ui, *this);
  ui.m_nameLabel->setString(name);
  ui.m_cellBG2->setVisible(false);
  add(make<TapTracker>(TapLimit{.distance = 20, .way = TapLimit::EachAxis, .inside = true}))
      ->addArea(ui.m_cellBG, std::move(open));
}

}  // namespace kingdom
