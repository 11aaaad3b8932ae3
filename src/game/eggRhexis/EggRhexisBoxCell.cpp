/*
 * Shows one box of the score strip and decides what a tap on it does. Its look follows the board
 * in EggController: grey until the score reaches it, coloured while it can be taken, another
 * picture once claimed. A tap claims an earned box; otherwise it opens the contents, provided
 * RewardDetails has delivered them.
 */
#include "game/eggRhexis/EggRhexisBoxCell.h"

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "engine/Action.h"
#include "game/command/EggCmd.h"
#include "screen/Observer.h"
#include "screen/TapTracker.h"
#include "screen/icons.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

constexpr double usualScale = 0.6;

const EggBoard& board() { return EggController::getInstance().getBoard(); }

}  // namespace

EggRhexisBoxCell::EggRhexisBoxCell(const EggBox& box, std::int64_t place) : box(box), place(place) {
  CustomUtility::LoadUi(ui, *this);
  setContentSize({120, 110});
  closedPicture = ui.m_rewardSp->getFrameName();
  ui.m_numLabel->setString(std::to_string(box.score));
  const auto taps = add(make<TapTracker>(TapLimit{.distance = 0, .wholeWay = true}));
  taps->held = [this](bool isDown) {
    // Plain `place` would name the constructor's parameter, which the lambda doesn't capture.
    if (!board().isClaimed(this->place)) ui.m_rewardSp->runAction(scaleTo(0.2, isDown ? 0.55 : usualScale));
  };
  const auto area = add(make<Node>());
  area->setPositionX(9);
  area->setContentSize({102, 110});  // as far as the next one
  taps->addArea(area, [this] { tap(); });
  add(make<RewardDetails>([this](const Value& details) { rewards = details; }))->ask(box.rewardId);
  refreshOn(*this, {eggBoardNews, askedNews}, [this] { refresh(); });
}

bool EggRhexisBoxCell::isEarned() const { return board().score >= box.score; }

void EggRhexisBoxCell::refresh() {
  const bool isClaimed = board().isClaimed(place);
  changePicture(*ui.m_rewardSp, isClaimed ? "quest_box.png" : closedPicture);
  // A press may still be scaling the box and would run on over the scale set here.
  ui.m_rewardSp->stopAllActions();
  ui.m_rewardSp->setScale(isClaimed ? 0.7 : usualScale);
  CCCommonUtilsForLua::setSpriteGray(ui.m_rewardSp, !isClaimed && !isEarned());
}

void EggRhexisBoxCell::tap() const {
  if (isEarned() && !board().isClaimed(place)) {
    // While a request is under way the tap is dropped, so the box isn't claimed twice.
    if (!isEggAsked()) claimEggBox(place);
  } else if (rewards) {
    openWindow("game.CommonPopup.RewardShowView", {{"data", rewards}, {"title", getLang("175400")}});
  }
}

}  // namespace kingdom
