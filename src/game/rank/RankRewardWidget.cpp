/*
 * Flattens ranges of places into one list of lines, each range's title followed by its rewards, so
 * that a single kind of cell can show both. create() builds the lines and hands them to the list,
 * and a cell's refresh() looks at which kind a line holds to choose the nodes it fills.
 */
#include "game/rank/RankRewardWidget.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/utility/numberTexts.h"

namespace kingdom {

std::string RankRewardWidgetData::title() const {
  // From 11 without a last place gives "11+"; 1 to 1 names a single place, and 2 to 10 names both
  // ends.
  if (!topRank) return getLang("171082", std::to_string(bottomRank) + "+");
  return *topRank == bottomRank ? getLang("171082", bottomRank) : getLang("171083", bottomRank, *topRank);
}

RankRewardWidgetCell::RankRewardWidgetCell() { CustomUtility::LoadUi(ui, *this); }

void RankRewardWidgetCell::refresh(const RankRewardLine& line) {
  const auto* range = std::get_if<RankRewardWidgetData>(&line);
  // Set both ways for each line, so that a cell which showed a title can show a reward next.
  ui.m_titleNode->setVisible(range);
  ui.m_itemNode->setVisible(!range);
  ui.m_stateNode->setVisible(range && !range->tipStr.empty());
  if (!range) return showReward(std::get<Reward>(line));
  ui.m_titleLabel->setString(range->title());
  ui.m_stateLabel->setString(range->tipStr);
}

void RankRewardWidgetCell::showReward(const Reward& reward) {
  constexpr double side = 50;
  const RewardFace face = faceOf(reward);
  if (reward.isItem()) {
    showIcon(*ui.m_iconNode, {{"icon_kuang.png", 55}, {face.frame, side}, {face.picture, side}});
  } else {
    showIcon(*ui.m_iconNode, {{face.picture, side}});
  }
  ui.m_nameLabel->setString(face.name);
  ui.m_numLabel->setString(reward.amount ? "×" + CC_CMDITOA(*reward.amount) : "");
}

Ref<RankRewardWidget> RankRewardWidget::create(Size size, const std::vector<RankRewardWidgetData>& ranges) {
  std::vector<RankRewardLine> lines;
  for (const auto& range : ranges) {
    lines.emplace_back(range);
    // A range with three rewards takes four lines; one without rewards still has its title.
    for (const auto& reward : range.rewardData) lines.emplace_back(reward);
  }
  const auto widget = make<RankRewardWidget>(size, Size{640, 60});
  widget->show(std::move(lines));
  return widget;
}

}  // namespace kingdom
