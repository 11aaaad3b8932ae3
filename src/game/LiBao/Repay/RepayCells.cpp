/*
 * Fills the two cells that show one tier of the top-up event: a chest with a stretch of the
 * progress bar, and a row with the tier's rewards and a button. Both draw from a RepayRow, which
 * carries the points of the tier before, so that a chest can reckon its own stretch of the bar.
 */
#include "game/LiBao/Repay/RepayCells.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/LiBao/itemLines.h"
#include "screen/icons.h"

namespace kingdom {

namespace {

constexpr Size lineSize{350, 40};

double linesHeight(const RepayRow& row) { return lineSize.height * static_cast<double>(row.tier.rewards.size()); }

}  // namespace

RepayViewScoreCell::RepayViewScoreCell() { CustomUtility::LoadUi(ui, *this); }

void RepayViewScoreCell::refresh(const RepayRow& row) {
  constexpr double barPicture = 18;
  const bool isReached = row.isReached();
  const bool isCurrent = !isReached && row.points >= row.former;
  ui.m_curPointLbl->setString(std::to_string(row.tier.point));
  ui.m_curIcon->setVisible(isCurrent);
  changePicture(*ui.m_rewardSp, isReached ? "quest_box.png" : "item302.png");
  CCCommonUtilsForLua::setSpriteGray(ui.m_rewardSp, !isReached && !isCurrent);
  // With 100 points for the former tier, 300 for this one and 150 in hand, the part is 50 / 200 =
  // 0.25. The divisor is positive here, since a current tier has former <= points < tier.point.
  const double part =
      isReached   ? 1
      : isCurrent ? static_cast<double>(row.points - row.former) / static_cast<double>(row.tier.point - row.former)
                  : 0;
  ui.m_progress->setVisible(part > 0);
  ui.m_progress->setScaleX(size.width * part / barPicture);
}

Size RepayViewRewardCell::sizeOf(const RepayRow& row) { return {500, linesHeight(row) + 64}; }

RepayViewRewardCell::RepayViewRewardCell() {
  CustomUtility::LoadUi(ui, *this);
  ground = ui.m_sprBG->getContentSize();
  ui.m_buyBtn->setTitle(getLang("101101"));
  ui.m_hasBuyTxt->setString(getLang("107504"));
  ui.m_btnTxt->setDimensions({480, 0});
  ui.m_buyBtn.on([this] { row.topUp(); });
}

void RepayViewRewardCell::refresh(const RepayRow& shown) {
  row = shown;
  // Must be reckoned like sizeOf: three rewards give 3 * 40 + 60 = 180 in a cell of 184, which
  // leaves a gap of 4 between rows.
  const double height = linesHeight(row) + 60;
  ui.m_sprBG->setContentSize({ground.width, height});
  ui.nodeccb->setPositionY(height);
  ui.m_btnTxt->setString(getLang("180087", row.tier.point));
  ui.m_buyBtn->setVisible(!row.isReached());
  ui.m_hasBuyTxt->setVisible(row.isReached());
  showItemLines(*ui.m_baseNode, row.tier.rewards, {.size = lineSize});
}

}  // namespace kingdom
