/*
 * Draws a stage of the event in two forms, as a row with rewards and a claim button and as a small
 * box with a bar. Both are filled from the same BarterRow, and refresh() sets anew whatever
 * depends on it.
 */
#include "game/activity/ResExchangeRes/ResExchangeResCells.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/activity/RewardRowUi.h"
#include "screen/particles.h"

namespace kingdom {

Size ResExchangeResCell::sizeOf(const BarterRow& row) { return RewardRowUi::sizeFor(row.rewards.size()); }

void ResExchangeResCell::build() {
  CustomUtility::LoadUi(ui, *this);
  ui.m_Button1->setVisible(false);
  // Calls the member, not a copy, so the button follows the row that refresh() stored last.
  ui.m_Button2.on([this] { claim(); });
}

void ResExchangeResCell::refresh(const BarterRow& row) {
  claim = row.claim;
  ui.m_nameLabel->setString(stageSentence(row.goods, row.stage.target));
  ui.m_Button2->setTitle(getLang(row.stage.state == BarterStage::Claimed ? "140238" : "138029"));
  ui.m_Button2->setEnabled(row.canClaim);
  ui.showRewards(row.rewards, {.side = 74, .hasFrame = true, .clip = row.list.lock()});
}

void ResExchangeResBoxCell::build() { CustomUtility::LoadUi(ui, *this); }

void ResExchangeResBoxCell::refresh(const BarterRow& row) {
  constexpr Size bar{100, 25};
  const double progress = row.stage.progress(row.goods.used);
  ui.m_numLabel->setString(stageTarget(row.goods, row.stage.target));
  ui.m_progress->setVisible(progress > 0);
  // The bar grows by its width: a progress of 0.4 makes it 40 by 25. At 0 it is hidden.
  ui.m_progress->setContentSize({bar.width * progress, bar.height});
  ui.m_closeBox->setVisible(row.stage.state != BarterStage::Claimed);
  ui.m_openBox->setVisible(row.stage.state == BarterStage::Claimed);
  // Must come before the return below, or a box would keep its sparks after its rewards have been
  // claimed.
  ui.m_particleNode->removeAllChildren();
  if (row.stage.state != BarterStage::Completed) return;
  for (const char* sparks : {"Rose_3", "VIPGlow_3"}) addParticle(*ui.m_particleNode, sparks);
}

}  // namespace kingdom
