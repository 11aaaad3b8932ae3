/*
 * Shows a returning player's code, the daily rewards and the tasks. Entering the window requests
 * the info and, for the right type of player, the tasks. The info notification fills the code and
 * the day list, and the reward notification redraws them. Tasks have no notification, so they are
 * read from the controller whenever their page or one of its three tabs is opened.
 */
#include "CommonLib/externPlus.h"
#include "game/activity/NewRecall/NewRecallUnActivityCells.h"
#include "game/utility/gameConst.h"
#include "game/utility/jumpToTarget.h"
#include "screen/NewDay.h"
#include "screen/TabBar.h"
#include "screen/Ticker.h"
#include "screen/cellSize.h"
#include "screen/fields.h"
#include "screen/screens.h"
#include "screen/textField.h"

namespace kingdom {

namespace {

/// For a player who has come back: the code to hand out, a reward a day, and tasks.
class NewRecallUnActivityView : public PopupView {
 public:
  void build() override {
    load(ui);
    ui.m_titleLabel->setString(getLang("9401323"));
    ui.m_codeLabel->setString(getLang("9401326") + ":");
    ui.m_desLabel->setString(getLang("9401328"));
    ui.m_tag1Button->setTitle(getLang("9401324"));
    ui.m_tag2Button->setTitle(getLang("9401325"));
    code = addTextField(*ui.m_inputNode, "text01.png");
    // Any edit is overwritten with the player's own code, so the field shows the code but takes no
    // input.
    code->setHandler([this](EditEvent) { code->setText(recall().getInfo().code); });
    days = ui.m_aListTableView->add(make<ListView<NewRecallUnActivityCell, RecallDay>>(
        ui.m_aListTableView->getContentSize(), cellSize<NewRecallUnActivityCell>()));
    // Created before the tabs are set up, because the tab callback writes into this list.
    tasks = ui.m_tListTableView->add(make<ListView<NewRecallUnActivityTaskCell, RecallQuest>>(
        ui.m_tListTableView->getContentSize(), cellSize<NewRecallUnActivityTaskCell>()));
    addTaskPages();
    showPage(false);
    ui.m_tag1Button.on([this] { showPage(false); });
    ui.m_tag2Button.on([this] {
      // The page stays shut until the tasks have been told. An empty list counts as told, since
      // the optional then holds a value.
      if (recall().getTaskInfo()) showPage(true);
    });
    ui.m_helpBtn.on([] { YesNoDialog::show(getLang("175443")); });
    ui.m_closeBtn.on([this] { closeSelf(); });
    add(make<Ticker>(1, [this] {
      // An empty text means the event isn't running; zeros are shown in its place.
      const std::string left = recall().getLeftTime();
      ui.m_timeLabel->setString(left.empty() ? "00:00:00" : left);
    }));
    observe(NewRecallController::getDataInfoKey, [this](const Value&) {
      // Each info reply leads back to the award page, even if the task page was open.
      showPage(false);
      showDays();
    });
    // The controller has marked today as taken before it posts this, so redrawing from the stored
    // info is enough and nothing is fetched.
    observe(NewRecallController::getRewardInfoKey, [this](const Value&) { showDays(); });
    add(make<NewDay>(fetch));
  }

 protected:
  void onEnter() override {
    constexpr int specialBuilding = 4;
    CCCommonUtilsForLua::jumpToTarget(specialBuilding, SPE_BUILD_RECALL);
    fetch();
  }

 private:
  static const NewRecallController& recall() { return NewRecallController::getInstance(); }
  static void fetch() {
    NewRecallController::getDataInfo();
    // Tasks are requested for type "0" alone, while openView brings every type but "1" here.
    if (recall().isUnActivity()) NewRecallController::getDailyTask();
  }

  void addTaskPages() {
    const auto titles = listOf(CCCommonUtilsForLua::getPropById("99037", "k1"), "|");
    const Ref<ControlButton> buttons[] = {ui.m_infoTag1Button, ui.m_infoTag2Button, ui.m_infoTag3Button};
    for (std::size_t i = 0; i < std::size(buttons); ++i) {
      // A missing or empty title leaves the button's text as the layout has it, and the button
      // still becomes a tab. With two titles configured, the third button keeps its own text.
      if (i < titles.size() && !titles[i].empty()) buttons[i]->setTitle(getLang(titles[i]));
      taskPages.add(buttons[i]);
    }
    taskPages.changed = [this](int page) { showTasks(page); };
  }

  // Swaps the two pages. The button of the page on show is disabled, so only the other one can be
  // pressed.
  void showPage(bool ofTasks) {
    ui.m_awardNode->setVisible(!ofTasks);
    ui.m_taskNode->setVisible(ofTasks);
    ui.m_tag1Button->setEnabled(ofTasks);
    ui.m_tag2Button->setEnabled(!ofTasks);
    if (!ofTasks) return;
    // A negative index means that no tab has been chosen yet, so the first is picked. Later the
    // chosen tab is drawn again, which brings in tasks told since the last visit.
    taskPages.getChosen() < 0 ? taskPages.choose(0) : showTasks(taskPages.getChosen());
  }

  void showDays() {
    const auto& info = recall().getInfo();
    code->setText(info.code);
    std::vector<RecallDay> rows;
    for (const Value& rewards : info.dailyRewards) {
      // The day is the row's position counted from 1, as curDay is: with two rows already made,
      // the next is day 3.
      const auto day = static_cast<std::int64_t>(rows.size()) + 1;
      // Every row carries today's taken flag; the cell looks at it only where isToday holds.
      RecallDay row{.day = day, .isToday = day == info.curDay, .isTaken = info.isTodayTaken};
      for (const Reward& reward : readRewards(rewards))
        row.items.push_back(LibaoCommonFunc::setRewardToItemData(reward));
      rows.push_back(std::move(row));
    }
    // The offset is kept so that the list doesn't jump when a claim redraws it.
    days->show(std::move(rows), TableView::Offset::Keep);
  }

  void showTasks(int page) {
    // Without told tasks an empty list stands in, and the page simply has no rows.
    auto quests = readRecallQuests(recall().getTaskInfo().value_or(std::vector<NewRecallController::Task>()),
                                   CCCommonUtilsForLua::getGroupByKey("new_recall_quest"));
    // Both page numbers count from 0. Removing after the sort keeps the remaining tasks in order.
    std::erase_if(quests, [page](const RecallQuest& quest) { return quest.page != page; });
    tasks->show(std::move(quests));
  }

  struct Ui : Layout {
    Ui() : Layout("NewRecallUnActivityView.ccbi", {.groups = {500, 7, 8}, .enlargeOnTablet = true}) {}
    OUTLET(Label, m_titleLabel);
    OUTLET(Label, m_codeLabel);
    OUTLET(Label, m_desLabel);
    OUTLET(Label, m_timeLabel);
    OUTLET(Node, m_inputNode);
    OUTLET(Node, m_awardNode);
    OUTLET(Node, m_taskNode);
    OUTLET(Node, m_aListTableView, m_awardNode);
    OUTLET(Node, m_tListTableView, m_taskNode);
    OUTLET(ControlButton, m_tag1Button, "onTag1ButtonClick");
    OUTLET(ControlButton, m_tag2Button, "onTag2ButtonClick");
    OUTLET(ControlButton, m_infoTag1Button, m_taskNode, "onInfoTag1Button");
    OUTLET(ControlButton, m_infoTag2Button, m_taskNode, "onInfoTag2Button");
    OUTLET(ControlButton, m_infoTag3Button, m_taskNode, "onInfoTag3Button");
    OUTLET(ControlButton, m_helpBtn, "onHelpButtonClick");
    OUTLET(ControlButton, m_closeBtn, "onCloseButtonClick");
  } ui;
  Ref<EditBox> code;
  Ref<ListView<NewRecallUnActivityCell, RecallDay>> days;
  Ref<ListView<NewRecallUnActivityTaskCell, RecallQuest>> tasks;
  TabBar taskPages;
};

const RegisterScreen<NewRecallUnActivityView> screen{"game.activity.NewRecall.NewRecallUnActivityView"};

}  // namespace

}  // namespace kingdom
