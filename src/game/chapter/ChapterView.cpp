/*
 * Shows the tasks of the present chapter in a list, and below them the chapter's own reward with a
 * button to collect it. Both the rows and the view ask for their rewards by id and draw them when
 * the answer arrives. News about tasks, claims and running requests leads to show, which refreshes
 * the rows and the progress but asks for the chapter's reward only when that has changed. The
 * button hands the rewards on to the reward view, which does the claiming.
 */
#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/chapter/ChapterRewardCell.h"
#include "game/chapter/chapterGuide.h"
#include "game/controller/ChapterController.h"
#include "game/utility/jumpToTarget.h"
#include "screen/ListView.h"
#include "screen/RewardDetails.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

ChapterController& chapters() { return ChapterController::getInstance(); }

/// A task with its rewards, and a button that leads to it or takes them.
class ChapterCell : public TableViewCell {
 public:
  ChapterCell() {
    CustomUtility::LoadUi(ui, *this);
    ui.m_awardButton->setTitle(getLang("168522"));
    ui.m_enterButton->setTitle(getLang("168523"));
    ui.m_receivedLabel->setString(getLang("168524"));
    // The handlers read the task at the moment of the tap, so they fit whatever task the row shows
    // by then.
    ui.m_awardButton.on([this] { chapters().claim(std::string(task.id)); });
    ui.m_enterButton.on([this] { go(); });
    details = add(
        make<RewardDetails>([this](const Value& rewards) { showChapterRewards(*ui.m_iconListNode, rewards, 0.5); }));
  }

  void refresh(const ChapterTask& shown) {
    // Must be compared before the task is overwritten. It tells a row that got another task from
    // one whose state alone has changed.
    const bool isOther = task.id != shown.id;
    task = shown;
    ui.m_taskLabel->setString(getLang(task.taskName));
    ui.m_taskDesLabel->setString(getLang(configured("name"), configured("target")));
    ui.m_enterButton->setVisible(task.state == ChapterTask::Open);
    ui.m_awardButton->setVisible(task.state == ChapterTask::Done);
    // Off while the claim is under way, so that a second tap doesn't send it again.
    ui.m_awardButton->setEnabled(!isAsked(task.id));
    ui.m_receivedLabel->setVisible(task.state == ChapterTask::Claimed);
    if (!isOther) return;
    // The old icons go at once, or the row would show another task's rewards until the answer
    // comes.
    ui.m_iconListNode->removeAllChildren();
    details->ask(configured("reward"));
  }

 private:
  std::string configured(const char* field) const { return CCCommonUtilsForLua::getPropById(task.id, field); }

  /// This row goes with the screen, so nothing of it is used afterwards.
  void go() const {
    // All three are copied out of the configuration first, because closing the popups destroys
    // this row and its task.
    const std::string guide = configured("guide");
    const std::string kind = configured("gotype");
    const std::string target = configured("go");
    closeAllPopups();
    // A guide goes before the jump; the target is used only if the task has no guide.
    guide.empty() ? CCCommonUtilsForLua::jumpToTarget(kind, target) : setGuide(guide);
  }

  struct Ui : Layout {
    Ui() : Layout("ChapterCell.ccbi") {}
    OUTLET(Label, m_taskLabel);
    OUTLET(Label, m_taskDesLabel);
    OUTLET(ControlButton, m_awardButton, "onAwardButtonClick");
    OUTLET(ControlButton, m_enterButton, "onEnterButtonClick");
    OUTLET(Label, m_receivedLabel);
    OUTLET(Node, m_iconListNode);
  } ui;
  ChapterTask task;
  Ref<RewardDetails> details;
};

/// The current chapter of the story: its tasks, and what is paid when all of them are done.
class ChapterView : public PopupView {
 public:
  void build() override {
    load(ui);
    setIsHDPanel(true);
    if (CCCommonUtilsForLua::isIosAndroidPad()) setScale(2);
    CCLoadSprite::doResourceByCommonIndex(504, true);
    changePicture(*ui.m_pBg, "chapBg.png");
    ui.m_awardLabel->setString(getLang("168525"));
    ui.m_targetLabel->setString(getLang("168521"));
    ui.m_allAwardButton->setTitle(getLang("168526"));
    // Stays hidden until the rewards are known, as the reward view gets them from here.
    ui.m_allAwardButton->setVisible(false);
    ui.m_closeBtn.on([this] { closeThen([] { setGuide(""); }); });
    ui.m_allAwardButton.on([this] { openReward(); });
    // One cell is made only to learn the size of a row.
    list =
        ui.m_pTableView26->add(make<List>(ui.m_pTableView26->getContentSize(), make<ChapterCell>()->getContentSize()));
    details = add(make<RewardDetails>([this](const Value& held) { showReward(held); }));
    // A finished task only causes the list to be asked for again; nothing is changed here by hand.
    observe(ChapterController::doneNews, [](const Value&) { chapters().sendGetChapterList(); });
    refreshOn({ChapterController::taskNews, ChapterController::rewardNews, askedNews}, [this] { show(); });
  }

 private:
  using List = ListView<ChapterCell, ChapterTask>;

  /// Tasks that may have changed are not shown before they have been asked for.
  void show() {
    // An empty list waits until the tasks are fresh. Once there are rows, they stay and are
    // refreshed even while the tasks are stale, so the view doesn't go blank.
    if (chapters().getTasks().empty() || (list->getRows().empty() && chapters().isStale())) return;
    list->show(chapters().getTasks(), List::Offset::Keep);
    const auto& chapter = chapters().getChapterBase();
    if (!chapter) return;
    ui.m_titleTxt->setString(getLang(chapter->title));
    ui.m_detailLabel->setString(getLang(chapter->pic_dialog));
    const auto [claimed, all] = chapters().getProgress();
    ui.m_planLabel->setString(std::to_string(claimed) + "/" + std::to_string(all));
    // With 3 of 5 tasks claimed the button is disabled, with 5 of 5 it is enabled. The id must be
    // there as well, since the claim is made with it.
    ui.m_allAwardButton->setEnabled(claimed >= all && !chapters().getBaseTaskId().empty());
    // Stores the new id and compares the old one in one step, so frequent news doesn't ask for the
    // same rewards again.
    if (std::exchange(rewardId, chapter->rewards) != chapter->rewards) {
      ui.m_allAwardButton->setVisible(rewardId->empty());  // one that pays nothing can be finished, too
      ui.m_iconListNode->removeAllChildren();
      // Drops what the former chapter paid, so that it can't be passed on with the new chapter's
      // task.
      rewards = {};
      details->ask(*rewardId);
    }
  }

  void showReward(const Value& held) {
    // Kept for openReward, which passes the same value on.
    rewards = held;
    ui.m_allAwardButton->setVisible(true);
    showChapterRewards(*ui.m_iconListNode, rewards, 0.8);
  }

  void openReward() {
    // Put together while the view still exists. The callback below holds its own copy, as the
    // members are gone when it runs.
    const Value chapter{{"rewards", rewards}, {"taskId", chapters().getBaseTaskId()}};
    chapters().setTaskStatus(true);
    closeThen([chapter] { openWindow("game.chapter.ChapterRewardView", chapter); });
  }

  struct Ui : Layout {
    Ui() : Layout("ChapterView.ccbi", {.viewType = 1, .groups = {510}}) {}
    OUTLET(Node, m_pTableView26);
    OUTLET(Label, m_titleTxt);
    OUTLET(Label, m_detailLabel);
    OUTLET(Label, m_awardLabel);
    OUTLET(Label, m_targetLabel);
    OUTLET(Label, m_planLabel);
    OUTLET(Node, m_iconListNode);
    OUTLET(Sprite, m_pBg);
    OUTLET(ControlButton, m_allAwardButton, "onAllAwardButtonClick");
    OUTLET(ControlButton, m_closeBtn, "onCloseClick");
  } ui;
  Ref<List> list;
  Ref<RewardDetails> details;
  // Without a value until the first chapter is shown. This differs from an empty id, so a first
  // chapter that pays nothing is still noticed as new.
  std::optional<std::string> rewardId;  ///< that is shown
  Value rewards;
};

const RegisterScreen<ChapterView> screen{"game.chapter.ChapterView"};

}  // namespace

}  // namespace kingdom
