/*
 * Shows one daily task in a popup with its progress, its rewards and a button to go to it or claim
 * it. The task is looked up by id in the controller each time it is drawn, while the rewards are
 * asked for once and fill the list when they arrive. News that a task is done leads to a new
 * request, and the list and task news that follow redraw the view.
 */
#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "engine/Sprite.h"
#include "game/Tavern/DailyTaskCell.h"
#include "screen/ListView.h"
#include "screen/Reward.h"
#include "screen/RewardDetails.h"
#include "screen/loadPack.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

// One reward of the list, drawn by showReward() and then corrected for rewards that are not items.
class DailyTaskInfoCell : public TableViewCell {
 public:
  DailyTaskInfoCell() {
    loadPack("dragonCave");
    CustomUtility::LoadUi(ui, *this);
  }

  void refresh(const Reward& reward) {
    showReward(reward, {.icon = *ui.m_iconNode,
                        .side = 45,
                        .frameSide = 50,
                        .name = ui.m_detail_1Label,
                        .count = ui.m_numLabel,
                        .sign = "×"});
    ui.m_pSprite13->setVisible(!reward.isItem());
    if (reward.isItem()) return;
    // A reward that is not an item shows its picture in the separate sprite, so whatever
    // showReward() put into the icon node is taken out again.
    ui.m_iconNode->removeAllChildren();
    changePicture(*ui.m_pSprite13, faceOf(reward).picture.name);
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("TaskEverydayInfoViewCell.ccbi") {}
    OUTLET(Node, m_iconNode);
    OUTLET(Sprite, m_pSprite13);
    OUTLET(Label, m_detail_1Label);
    OUTLET(Label, m_numLabel);
  } ui;
};

/// One daily task with its rewards: {"id"}
class DailyTaskInfoView : public PopupView {
 public:
  explicit DailyTaskInfoView(const Value& arguments) : taskId(arguments["id"].text()) {}

  void build() override {
    // The pointer is used only within this call. The callbacks below keep the id instead, since
    // the controller's tasks may have been replaced by the time they run.
    const auto* task = controller().getDailyTaskInfo(taskId);
    if (!task) return giveUp();
    const std::string reward = task->rewardId();
    load(ui);
    beginPanel(getLang("167548"));
    ui.m_dispatchButton->setTitle(getLang("167548"));
    ui.m_awardButton->setTitle(getLang("167546"));
    // The inner function copies the id because it runs after the popup has closed, when the view's
    // own members can no longer be relied on.
    ui.m_dispatchButton.on([this] { closeThen([id = taskId] { DailyTaskController::claimTask(id); }); });
    ui.m_awardButton.on([id = taskId] { controller().goActTarget(id); });
    // A cell is made here just to measure the size of a row.
    list = ui.m_ListTableView->add(
        make<List>(ui.m_ListTableView->getContentSize(), make<DailyTaskInfoCell>()->getContentSize()));
    // Added after the list, because the callback writes into it.
    add(make<RewardDetails>([this](const Value& rewards) { list->show(readRewards(rewards)); }))->ask(reward);
    observe(DailyTaskController::doneNews, [](const Value&) { DailyTaskController::requestTasks(); });
    refreshOn({DailyTaskController::listNews, DailyTaskController::taskNews}, [this] { show(); });
  }

 private:
  using List = ListView<DailyTaskInfoCell, Reward>;
  static DailyTaskController& controller() { return DailyTaskController::getInstance(); }

  /// A task of yesterday stays as it was.
  void show() {
    const auto* task = controller().getDailyTaskInfo(taskId);
    if (!task) return;
    ui.m_nameLabel->setString(getLang(task->taskName));
    ui.m_detail_0Label->setString(descriptionOf(*task));
    showIcon(*ui.m_pictureNode, {{Picture(task->icon + ".png")}});
    ui.m_progress_01Label->setString(progressText(*task));
    constexpr double least = 20;
    const double width = progressWidth(*task, 374);
    // Under 20 the bar is hidden instead of widened as in the rows: 1 of 20 gives 374 / 20 = 18.7
    // and shows nothing, while 1 of 10 gives 37.4.
    ui.m_progressSprite->setVisible(width >= least);
    ui.m_progressSprite->setContentSize({width, 40});
    // This button claims and the next one leads to the task, whatever their names suggest. A
    // claimed task shows neither.
    ui.m_dispatchButton->setVisible(task->state == DailyTaskInfo::Done);
    ui.m_awardButton->setVisible(task->state == DailyTaskInfo::Open);
  }

  struct Ui : Layout {
    Ui() : Layout("TaskEverydayInfoView.ccbi", {.groups = {11}, .enlargeOnTablet = true}) {}
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_detail_0Label);
    OUTLET(Node, m_progressSprite);
    OUTLET(Label, m_progress_01Label);
    OUTLET(Node, m_pictureNode);
    OUTLET(Node, m_ListTableView);
    OUTLET(ControlButton, m_dispatchButton, "onDispatchButtonClick");
    OUTLET(ControlButton, m_awardButton, "onAwardButtonClick");
  } ui;
  const std::string taskId;
  Ref<List> list;
};

const RegisterScreen<DailyTaskInfoView> screen{"game.Tavern.DailyTaskInfoView"};

}  // namespace

}  // namespace kingdom
