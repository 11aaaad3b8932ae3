/*
 * Keeps the panel of the recommended quest in step with the game. refresh() fetches the advice and
 * either hides the panel's parts, fills them at once, or plays a change animation and fills them
 * at its end. goOn() reads the quest's state afresh and then claims the reward or leads to the
 * target. After a claim the button stays disabled until a later refresh fills the panel, and a
 * delayed refresh sees to that if no answer comes.
 */
#include "game/quest/RecommendedQuest.h"

#include <algorithm>

#include "CommonLib/externPlus.h"
#include "game/animation/DropRdAni.h"
#include "game/quest/QuestLayout.h"
#include "game/quest/questActions.h"
#include "game/utility/guide.h"
#include "game/utility/utilityFunc.h"
#include "screen/PopupView.h"
#include "screen/game.h"
#include "screen/placing.h"

namespace kingdom {

RecommendedQuest::RecommendedQuest(QuestLayout& ui) : ui(ui) {
  ui.m_btnReward.on([this] { goOn(); });
  const auto taps = add(make<TapTracker>(TapLimit{.distance = 30, .way = TapLimit::UpAndDown, .inside = true}));
  taps->addArea(ui.m_recommandBG, [this] {
    // While the panel is turning, `quest` is already the new one but the old one is still on show,
    // so a tap would open something other than what was tapped.
    if (quest && !isChanging) tapQuest(*quest);
  });
  taps->addButton(ui.m_btnReward, nullptr);
}

void RecommendedQuest::refresh() {
  // Also drops the delayed refresh that claim() has set, which is no longer needed.
  stopAllActions();
  wait.end();
  const Value record = host("QuestController").call("getRecommendQuest", true);
  // Must be read before `quest` is overwritten, as it decides whether the panel has to turn.
  const std::string former = quest ? quest->id : "";
  quest = record ? std::optional(readQuest(record)) : std::nullopt;
  if (!quest) {
    setShown(false);
    ui.m_noRecommendTxt->setString(getLang("106220"));
  } else if (former.empty() || former == quest->id) {
    // If an animation is still running, its end does the filling, with whatever quest is current
    // by then.
    if (!isChanging) fill();
  } else {
    isChanging = true;
    ui.playThen("Refresh", whileAlive(*this, [this] {
                  isChanging = false;
                  // The advice may have been withdrawn during the animation.
                  if (quest) fill();
                }));
  }
}

void RecommendedQuest::setShown(bool isShown) {
  for (Node* part :
       std::initializer_list<Node*>{&*ui.m_btnReward, &*ui.m_proNode, &*ui.m_descTxt, &*ui.m_headNode, &*ui.m_rewardNum,
                                    &*ui.m_rewardIcon, &*ui.m_splitString, &*ui.m_recommentBg}) {
    part->setVisible(isShown);
  }
  ui.m_noRecommendTxt->setVisible(!isShown);
}

void RecommendedQuest::fill() {
  setShown(true);
  ui.m_nameTxt->setString(getLang("107528"));
  ui.m_descTxt->setString(quest->name);
  const bool isDone = quest->looksDone();
  dressButton(ui.m_btnReward, isDone ? greenButton : blueButton, getLang(isDone ? "107516" : "2000214"));
  // Undoes the disabling in claim().
  ui.m_btnReward->setEnabled(true);
  showProgress(*quest, *ui.m_progressTxt, *ui.m_progress);
  showQuestPicture(*ui.m_headNode, *quest);
  showReward();
}

void RecommendedQuest::showReward() {
  const auto [type, picture] = resourceOf(*quest);
  const Value::List rewards = quest->reward.items();
  // A quest without a known resource has type -1, and the check for `type >= 0` keeps it from
  // matching an entry. Icon and number are then both hidden.
  const auto reward = std::ranges::find_if(
      rewards, [type = type](const Value& entry) { return type >= 0 && entry["type"].integer() == type; });
  const bool hasReward = reward != rewards.end();
  ui.m_rewardIcon->setVisible(hasReward);
  ui.m_rewardNum->setVisible(hasReward);
  if (!hasReward) return;
  showIcon(*ui.m_rewardIcon, {{"icon_kuang.png"}, {picture}});
  // The sprites exist only once showIcon() has made them.
  for (const auto& sprite : ui.m_rewardIcon->getChildren()) sprite->setScale(0.6);
  ui.m_rewardNum->setString("+" + CC_ITOA_K((*reward)["value"].number()));
}

void RecommendedQuest::goOn() {
  if (!quest || questProperty("isGettingReward").flag()) return;
  // `quest` is a snapshot from the last refresh, so the record is read again. Both the state and
  // the count must agree before a claim, which is stricter than looksDone(), where either is
  // enough: 10 of 10 in state ACCEPT still leads to the target.
  const Quest now = readQuest(quest->record);
  if (now.state == QuestState::COMPLETE && now.isFull()) return claim();
  closeAllPopups();
  host("QuestController").call("goToQuestTarget", now.record);
}

void RecommendedQuest::claim() {
  // Expects a quest to be present and no other claim to be under way; goOn() has checked both.
  ui.m_btnReward->setEnabled(false);
  performWithDelay(
      *this, [this] { refresh(); }, WaitGuard::longestWait);  // nobody has answered
  const int resource = resourceOf(*quest).type;
  if (resource >= 0) add(DropRdAni::create(resource))->setScale(CCCommonUtilsForLua::isIosAndroidPad() ? 2 : 1);
  wait.begin(*ui.m_btnReward);
  // Set before the request, so that the sparks of the stage box have their starting point when the
  // answer comes.
  QuestMemory::getInstance().worldPt = placeIn(engine().scene(), *ui.m_btnReward);
  host("QuestController").call("getInstance").call("getReward", quest->id, true);
  finishGuideStep(rewardStep);
}

}  // namespace kingdom
