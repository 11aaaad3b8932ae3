/*
 * Fills the two kinds of list cells that show a spending tier: a chest with a progress bar, and a
 * titled block of reward lines. Both take a SpendingRow in refresh and set there whatever depends
 * on it, so a cell can be given another row later. The reward cell has no fixed height: sizeOf
 * works it out from the number of rewards, and refresh lays out title and lines from that same
 * height.
 */
#include "game/activity/consumePoint/ConsumeActivityCells.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/LiBao/itemLines.h"
#include "game/utility/numberTexts.h"

namespace kingdom {

namespace {

constexpr double titleHeight = 50;
constexpr Size lineSize{600, 52};

}  // namespace

ConsumeActivityPointCell::ConsumeActivityPointCell() { CustomUtility::LoadUi(ui, *this); }

void ConsumeActivityPointCell::refresh(const SpendingRow& row) {
  ui.m_curPointLbl->setString(std::to_string(row.tier.to));
  const double part = row.tier.part(row.points);
  ui.m_progress->setScaleX(part);
  ui.m_progress->setVisible(part > 0);
  ui.m_rewardEmptySp->setVisible(row.tier.isTaken);
  ui.m_rewardSp->setVisible(!row.tier.isTaken);
}

Size ConsumeActivityRewardCell::sizeOf(const SpendingRow& row) {
  constexpr std::size_t fewest = 2;
  // With no reward or one, the height is still that of two lines, 50 + 2 * 52 = 154; three rewards
  // make it 50 + 3 * 52 = 206.
  return {640, titleHeight + lineSize.height * static_cast<double>(std::max(fewest, row.tier.rewards.size()))};
}

ConsumeActivityRewardCell::ConsumeActivityRewardCell() {
  CustomUtility::LoadUi(ui, *this);
  title = add(make<Label>("", 22));
  title->setAnchorPoint({0, 0.5});
  lines = add(make<Node>());
}

void ConsumeActivityRewardCell::refresh(const SpendingRow& row) {
  const double height = sizeOf(row).height;
  title->setString(CC_CMDITOA(row.tier.to) + (row.tier.isTaken ? "  " + getLang("107504") : ""));
  title->setPosition(20, height - titleHeight / 2);
  lines->setPosition(20, height - titleHeight);
  std::vector<ItemData> items;
  for (const Reward& reward : row.tier.rewards) items.push_back(LibaoCommonFunc::setRewardToItemData(reward));
  showItemLines(*lines, items, {.size = lineSize, .iconSide = lineSize.height - 4, .hasCount = true});
}

}  // namespace kingdom
