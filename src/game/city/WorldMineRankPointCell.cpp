/*
 * Draws one step of the score bar and its reward box, and passes a press on the box to the claim
 * function that came with the row.
 */
#include "game/city/WorldMineRankPointCell.h"

#include "Editor/CustomUtility.h"
#include "screen/particles.h"

namespace kingdom {

void WorldMineRankPointCell::build() {
  CustomUtility::LoadUi(ui, *this);
  // Whether it can be claimed, the server knows best.
  ui.m_rewardBtn.on([this] { row.claim(row.step.index); });
}

void WorldMineRankPointCell::refresh(const MineStepRow& shown) {
  // The button's handler reads this copy when pressed, so a reused cell claims the step it shows
  // now.
  row = shown;
  const MineStep& step = row.step;
  ui.m_curPointLbl->setString(numberText(step.score));
  ui.m_progress->setScaleX(step.progress(row.ownScore));
  ui.m_rewardEmptySp->setVisible(step.isClaimed);
  ui.m_rewardSp->setVisible(!step.isClaimed);
  // Cleared first, or a reused cell would keep the glow of its former step.
  ui.node_particle->removeAllChildren();
  if (step.isClaimed || !step.isReached(row.ownScore)) return;
  addParticles(*ui.node_particle, "Feedback_", 2, 4, {.followIt = true});
  addParticles(*ui.node_particle, "Feedback_", 1, 1, {.followIt = true});
}

}  // namespace kingdom
