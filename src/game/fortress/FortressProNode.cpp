/*
 * Draws one stretch of the milestone track: a bar, a glow at its end and a chest. The constructor
 * sets what stays the same and registers refreshView(), which works out the rest from the
 * controller's points and taken rewards. A tap asks RewardDetails for the contents, and its answer
 * opens the reward window for this milestone.
 */
#include "game/fortress/FortressProNode.h"

#include "Editor/CustomUtility.h"
#include "game/fortress/FortressController.h"
#include "game/fortress/milestoneReward.h"
#include "game/utility/numberTexts.h"
#include "screen/Observer.h"
#include "screen/TapTracker.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/particles.h"

namespace kingdom {

FortressProNode::FortressProNode(const PointMilestone& milestone) : data(milestone) {
  CustomUtility::LoadUi(ui, *this);
  ui.m_topLabel->setString(CC_ITOA_K(static_cast<double>(data.target)));
  // The first milestone has a bottom of 0. Later ones begin at the target that the chest before
  // them already shows.
  if (data.bottom == 0) ui.m_bottomLabel->setString("0");
  details = add(make<RewardDetails>([this](const Value& rewards) { showMilestoneReward(data, rewards); }));
  add(make<TapTracker>(TapLimit{.distance = tapSlip(), .inside = true}))->addArea(ui.m_touchNode, [this] {
    details->ask(data.reward);
  });
  // Taken rewards have separate news for each type, so a personal chest listens to the player's
  // and an alliance chest to the alliance's.
  const char* const takenNews =
      data.type == PointMilestone::Personal ? FortressController::myRewardNews : FortressController::allianceRewardNews;
  refreshOn(*this, {FortressController::pointNews, takenNews}, [this] { refreshView(); });
}

std::int64_t FortressProNode::points() const { return FortressController::getInstance().pointsOf(data.type); }

bool FortressProNode::isTaken() const { return FortressController::getInstance().isHasGetReward(data.id); }

void FortressProNode::refreshView() {
  const double part = data.part(points());
  ui.m_bar->setScaleX(part);
  showEdge(part);
  // part() returns 1 outright once the target is reached, without dividing.
  showBox(part >= 1);
}

/// Glows where the bar ends, while it is the one that grows.
void FortressProNode::showEdge(double part) {
  Node& edge = *ui.m_parNode;
  edge.removeAllChildren();
  // The width is that of the unscaled bar, so part is applied here again. A bar at 10 that is 160
  // wide and half full puts the edge at 90.
  edge.setPosition(ui.m_bar->getPositionX() + ui.m_bar->getContentSize().width * part, ui.m_bar->getPositionY());
  // With a bottom of 100 and a target of 200, the glow shows from 100 to 199 points. Below that an
  // earlier stretch is growing, and from 200 on this one is full.
  edge.setVisible(part < 1 && points() >= data.bottom);
  if (!edge.isVisible()) return;
  using Tint = ParticleSystem::Tint;
  constexpr Tint gone{colors::black, 0};
  const auto glow = [&](const char* name, Color color) {
    addParticle(edge, name, {.start = Tint{color, 100}, .end = gone});
  };
  glow("Loading_1", {255, 200, 100});
  glow("Loading_2", {255, 200, 0});
  glow("Loading_3", colors::white);
}

// The chest is grey until the bar is full, and has particles only while a full one is not taken
// yet. Both particle nodes are emptied first, or each refresh would add another set.
void FortressProNode::showBox(bool isFull) {
  ui.m_boxParNode->removeAllChildren();
  ui.m_boxParNode2->removeAllChildren();
  ui.m_boxParNode2->setScale(0.8);
  changePicture(*ui.m_box, isTaken() ? "ActivityBox_3.png" : "ActivityBox_1.png");
  CCCommonUtilsForLua::setSpriteGray(ui.m_box.get(), !isFull);
  if (isTaken() || !isFull) return;
  // The track moves under the player's finger.
  addParticles(*ui.m_boxParNode, "Feedback_", 2, 4, {.followIt = true});
  addParticle(*ui.m_boxParNode2, "Feedback_1", {.followIt = true});
}

}  // namespace kingdom
