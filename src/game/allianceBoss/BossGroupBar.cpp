/*
 * Draws a row of group tabs and keeps which one is chosen. A tap runs the cell's callback into
 * choose, which stores the id, rebuilds the tabs from the controller's current groups and then
 * tells the listener.
 */
#include "game/allianceBoss/BossGroupBar.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/allianceBoss/AllianceBossController.h"
#include "screen/TapTracker.h"
#include "screen/game.h"
#include "screen/icons.h"

namespace kingdom {

BossGroupCell::BossGroupCell() {
  CustomUtility::LoadUi(ui, *this);
  ui.m_noLabel->setString(getLang("101465"));
  add(make<TapTracker>(TapLimit{tapSlip()}))->addArea(ui.m_touchNode, [this] {
    // The callback ends in a refresh of the list, which can assign this cell's tapped while it
    // still runs, so a copy is called.
    const auto answer = tapped;
    answer();
  });
}

void BossGroupCell::refresh(const BossGroupTab& shown) {
  tapped = shown.tapped;
  ui.m_darNameLabel->setString(shown.name);
  showIcon(*ui.m_draIconNode, {{shown.icon, shown.iconSide}});
  ui.m_noLabel->setVisible(!shown.isOpen);
  ui.m_coverSprite->setVisible(!shown.isOpen);
  ui.m_lightSprite->setVisible(shown.isChosen);
}

void BossGroupBar::choose(const std::string& groupId) {
  // Choosing the same group again neither redraws the bar nor calls changed.
  if (groupId == chosen) return;
  chosen = groupId;
  refresh();
  const auto tell = changed;
  if (tell) tell();
}

void BossGroupBar::refresh() {
  std::vector<BossGroupTab> tabs;
  for (const auto& group : AllianceBossController::bosses().groups) {
    tabs.push_back(
        {group.name, group.icon, iconSide, group.isOpen(), group.id == chosen, [this, id = group.id] { choose(id); }});
  }
  show(std::move(tabs), Offset::Keep);
}

}  // namespace kingdom
