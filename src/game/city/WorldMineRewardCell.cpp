/*
 * Draws a line of a reward list as a band, a heading or a reward, by showing one of three nodes
 * and filling it.
 */
#include "game/city/WorldMineRewardCell.h"

#include "Editor/CustomUtility.h"

namespace kingdom {

void WorldMineRewardCell::build() { CustomUtility::LoadUi(ui, *this); }

void WorldMineRewardCell::refresh(const MineRewardLine& line) {
  // All three are set each time, because a reused cell may have shown another kind of line before.
  ui.m_titleNode->setVisible(std::holds_alternative<MineBandLine>(line));
  ui.m_desLabel->setVisible(std::holds_alternative<MineHeadingLine>(line));
  ui.m_itemNode->setVisible(std::holds_alternative<Reward>(line));
  // Picks the overload of show() by the type the line holds.
  std::visit([this](const auto& shown) { show(shown); }, line);
}

void WorldMineRewardCell::show(const MineBandLine& band) {
  ui.m_titleLabel->setString(band.title);
  // A quarter turn marks an open band.
  ui.m_arrow->setRotation(band.isOpen ? 90 : 0);
}

void WorldMineRewardCell::show(const MineHeadingLine& heading) { ui.m_desLabel->setString(heading.text); }

void WorldMineRewardCell::show(const Reward& reward) {
  showReward(reward, {.icon = *ui.m_iconNode, .side = 50, .name = ui.m_nameLabel, .count = ui.m_numLabel});
}

}  // namespace kingdom
