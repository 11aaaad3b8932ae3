/*
 * Draws a chest of the row and answers taps on it. The chest's key stays with the cell, while its
 * points and state are looked up again by refresh() when chest news comes. The state decides
 * picture, scale, grey and sparks, and also what open() does. The form without a key only marks
 * the start of the bar.
 */
#include "game/Tavern/DailyActiveBoxInfoCell.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "screen/Observer.h"
#include "screen/TapTracker.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/particles.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

double tabletFactor() { return CCCommonUtilsForLua::isIosAndroidPad() ? 2 : 1; }

}  // namespace

// This form has no chest, so it neither takes taps nor listens for news.
DailyActiveBoxInfoCell::DailyActiveBoxInfoCell() {
  CustomUtility::LoadUi(ui, *this);
  ui.m_pointTTF->setString("0");
  for (Node* part : std::initializer_list<Node*>{&*ui.m_rewardNode, &*ui.m_rewardSp, &*ui.m_btnTTF}) {
    part->setVisible(false);
  }
}

DailyActiveBoxInfoCell::DailyActiveBoxInfoCell(const std::string& key, Kind kind, int number)
    : chest{.key = key}, number(number) {
  CustomUtility::LoadUi(ui, *this);
  ui.m_btnTTF->setVisible(false);
  if (kind != Plain) {
    changePicture(*ui.m_rewardSp, knownPicture(kind == Rich ? "item658.png" : "item610.png", "item302.png"));
    ui.m_rewardNode->setScale(1.2);
  }
  const auto taps = add(make<TapTracker>(TapLimit{.distance = 10}));
  taps->addArea(ui.m_rewardSp, [this] { open(); });
  taps->held = [this](bool isDown) {
    // The guide is asked when the finger comes down, and open() relies on that answer. The guide
    // may have moved on by the time the tap ends.
    if (isDown) isGuided = DailyActive::isGuided(DailyActive::chestStep);
    // A pressed chest shrinks to 0.5, or 1.0 on a tablet, and goes back to the scale of its state
    // when let go.
    ui.m_rewardSp->setScale(isDown && !isGuided ? 0.5 * tabletFactor() : restingScale());
  };
  refreshOn(*this, {DailyActive::chestNews}, [this] { refresh(); });
}

double DailyActiveBoxInfoCell::restingScale() const {
  // A taken chest shows another picture, which has its own scale.
  return (chest.state == BOX_GET_REWARD ? 0.8 : 0.6) * tabletFactor();
}

void DailyActiveBoxInfoCell::refresh() {
  chest = DailyActive::findChest(chest.key);
  ui.m_pointTTF->setString(std::to_string(chest.point));
  // Sparks are removed first, or each piece of news would add another set to a chest that is
  // ready.
  ui.m_particleNode->removeAllChildren();
  ui.m_particleNode2->removeAllChildren();
  ui.m_rewardSp->stopAllActions();
  const bool isReady = chest.state == BOX_COMPLETE;
  if (isReady) {
    addParticles(*ui.m_particleNode, "Feedback_", 2, 4);
    addParticle(*ui.m_particleNode2, "Feedback_1");
  }
  ui.play(isReady ? "Action" : "Default");
  if (chest.state == BOX_GET_REWARD) changePicture(*ui.m_rewardSp, "quest_box.png");
  ui.m_rewardSp->setScale(restingScale());
  // Grey is set both ways, so a chest regains its colour once it can be opened.
  CCCommonUtilsForLua::setSpriteGray(ui.m_rewardSp, chest.state == BOX_UN_COMPLETE);
}

void DailyActiveBoxInfoCell::open() const {
  if (isGuided) return;
  if (chest.state == BOX_GET_REWARD) return hint(getLang("133192"));
  // Chests that are not yet complete open the window too, so the player can see what they hold.
  openWindow("game.Tavern.DailyActiveBoxInfoView", {{"id", chest.key}, {"index", number}});
}

}  // namespace kingdom
