/*
 * Holds the actions and bits of display that several quest screens share. Three quest ids are
 * special: while accepted, their button carries out the task itself, and from then on they are
 * claimed like other quests. The remaining functions pass a claim to the game, open the detail
 * window, or dress texts, bars and buttons.
 */
#include "game/quest/questActions.h"

#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"
#include "game/utility/guide.h"
#include "screen/game.h"
#include "screen/gameNodes.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

constexpr const char* update = "2900101";
constexpr const char* like = "2900102";
constexpr const char* goldStore = "2900103";

}  // namespace

bool isSpecialTask(const Quest& quest) {
  // The state matters as much as the id: once such a quest is COMPLETE, its button has to claim
  // and no longer run the task.
  return quest.state == QuestState::ACCEPT && (quest.id == update || quest.id == like || quest.id == goldStore);
}

bool runSpecialTask(const Quest& quest) {
  if (quest.id == goldStore) {
    openHostScreen("GoldExchangeView_NEW");
    return false;
  }
  // Whatever is not `like` is treated as `update` from here on, so this may only be called for
  // quests that pass isSpecialTask().
  const bool isLike = quest.id == like;
  host("GameController").call("getInstance").call(isLike ? "gotoFaceBookLike" : "updateVersion");
  send({.name = "fs.task", .params = {{"type", isLike ? 2 : 1}}});
  return true;
}

bool isLiked(const Quest& quest) { return quest.id == like && quest.state == QuestState::COMPLETE; }

void claimQuest(const Quest& quest) {
  // Checked here as well, so that a caller without a check of its own can't start a second claim.
  if (questProperty("isGettingReward").flag()) return;
  host("QuestController").call("getInstance").call("getReward", quest.id);
  finishGuideStep(rewardStep);
}

void openQuestDetail(const Quest& quest) {
  const auto view = createScreen("game.quest.QuestDetailView", quest.record);
  // createScreen() may give nothing, and then no window opens.
  if (view) PopupViewController::addPopupView(view, false, false);
}

void tapQuest(const Quest& quest) {
  playSound("ui_confirm");
  openQuestDetail(quest);
}

void showProgress(const Quest& quest, Label& text, Node& bar) {
  const QuestProgress progress = progressOf(quest);
  text.setString(progress.text);
  // The bar is stretched from its full width, so 0.5 shows half of it.
  bar.setScaleX(progress.part);
}

void dressButton(const Ref<ControlButton>& button, const char* picture, const std::string& title) {
  setButtonPicture(button, picture);
  button->setTitle(title);
}

}  // namespace kingdom
