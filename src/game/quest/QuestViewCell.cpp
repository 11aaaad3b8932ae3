/*
 * Draws one row of the quest list and starts the claim of its reward. A claim notes the row's
 * index and the button's place in QuestMemory before it asks the game. When the row with that
 * index is next refreshed, it plays its change animation first and shows the new quest afterwards.
 */
#include "game/quest/QuestViewCell.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "engine/Engine.h"
#include "game/quest/QuestLayout.h"
#include "game/quest/questActions.h"
#include "game/utility/nodeDecoration.h"
#include "screen/PopupView.h"
#include "screen/placing.h"

namespace kingdom {

void QuestViewCell::build() {
  CustomUtility::LoadUi(ui, *this);
  // Passes a copy, so that the quest stays whole even if the row is refreshed while the detail
  // window opens.
  ui.m_btnGoTo.on([this] { openQuestDetail(Quest(row.quest)); });
  ui.m_btnReward.on([this] { onRewardBtnClick(); });
}

void QuestViewCell::refresh(const QuestRow& shown) {
  row = shown;
  if (row.index != QuestMemory::getInstance().m_changeIndex) return show();
  // The index is captured because the cell may have been given another row by the time the
  // animation ends. The mark is then cleared only if it still names the row that was animated; -1
  // stands for no row.
  ui.playThen("2", whileAlive(*this, [this, index = row.index] {
                auto& changing = QuestMemory::getInstance().m_changeIndex;
                if (changing == index) changing = -1;
                show();
              }));
}

void QuestViewCell::show() {
  const Quest& quest = row.quest;
  wait.end();
  showButtons();
  ui.m_nameTxt->setString(quest.name);
  fitMarqueeStyle(ui.m_nameTxt);
  ui.m_titleTxt->setString(getLang("107529"));
  showQuestPicture(*ui.m_picHead, quest);
  showProgress(quest, *ui.m_progressTxt, *ui.m_progress);
}

void QuestViewCell::showButtons() {
  const Quest& quest = row.quest;
  const bool isTask = isSpecialTask(quest);
  // A special task uses the reward button too, in blue and with its own title. A quest at 3 of 10
  // that is neither special nor complete gets the go-to button instead.
  const bool isClaim = isTask || quest.looksDone();
  ui.m_btnReward->setVisible(isClaim);
  ui.m_btnGoTo->setVisible(!isClaim);
  dressButton(ui.m_btnReward, isTask ? blueButton : greenButton,
              getLang(isTask ? "103658" : (isLiked(quest) ? "133109" : "107516")));
}

void QuestViewCell::onRewardBtnClick() {
  // A copy, since `row` may be replaced while the calls below run.
  const Quest quest = row.quest;
  if (isSpecialTask(quest)) {
    if (runSpecialTask(quest)) ui.m_btnReward->setTitle(getLang("107516"));
    return;
  }
  // `wait` covers this row, the property covers claims made elsewhere.
  if (wait.isWaiting() || questProperty("isGettingReward").flag()) return;
  if (const int resource = resourceOf(quest).type; resource >= 0) {
    CCSafeNotificationCenter::postNotification("msg.play.drop.rd", resource);
  }
  auto& memory = QuestMemory::getInstance();
  // Both notes must be in place before claimQuest(): refresh() finds the changed row by the index,
  // and QuestStageBox starts its sparks from the point.
  memory.m_changeIndex = row.index;
  memory.worldPt = placeIn(engine().scene(), *ui.m_btnReward);
  wait.begin(*ui.m_btnReward);
  claimQuest(quest);
}

}  // namespace kingdom
