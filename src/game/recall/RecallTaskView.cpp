/*
 * Shows the tasks of the recall event on an activity page, one cell for each task. Entering the
 * page asks RecallController for the tasks; taskNews then runs start, which builds the list the
 * first time, and taskRewardNews runs show, which refills the list and the bonus progress. Until
 * the list is built, show returns at once. A cell keeps its own copy of its task and decides from
 * it whether its button claims a reward, jumps to where the task is done, or does nothing.
 */
#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/CommonPopup/ActivityDetailBase.h"
#include "game/recall/RecallController.h"
#include "game/utility/gameConst.h"
#include "game/utility/jumpToTarget.h"
#include "game/utility/numberTexts.h"
#include "screen/ListView.h"
#include "screen/Observer.h"
#include "screen/TapTracker.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/loadPack.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

std::string progressText(std::int64_t done, std::int64_t all) { return CC_CMDITOA(done) + "/" + CC_CMDITOA(all); }
// Gives the horizontal scale of both progress bars, the one in a cell and the one for the bonus.
double part(std::int64_t done, std::int64_t all) { return ratio(static_cast<double>(done), static_cast<double>(all)); }

class RecallTaskCell : public TableViewCell {
 public:
  static constexpr Size size{538, 95};

  RecallTaskCell() {
    CustomUtility::LoadUi(ui, *this);
    const auto taps = add(make<TapTracker>(TapLimit{tapSlip()}));
    // The handler reads task at the moment of the tap, so a cell that refresh has since given
    // another task opens the rewards of that one. A task without rewards opens the window with an
    // empty list.
    taps->addArea(ui.m_touchNode, [this] {
      openWindow("game.CommonPopup.RewardShowView",
                 {{"data", task.rewards ? task.rewards : Value::list()}, {"title", getLang("103702")}});
    });
    taps->addArea(ui.m_btnTouchNode, [this] { press(); });
  }

  void refresh(const RecallTask& shown) {
    // The copy has to come first: row, leadsOn and showButton all read task and would otherwise
    // describe the previous one.
    task = shown;
    showIcon(*ui.m_iconNode, {{Picture(row("icon") + ".png", CCLoadSpriteType_GOODS), 80}});
    ui.m_desLabel->setString(getLang(row("target"), row("num")));
    ui.m_progress->setScaleX(part(task.num, task.target));
    ui.m_progressText->setString(progressText(task.num, task.target));
    showButton();
  }

 private:
  std::string row(const char* field) const { return CCCommonUtilsForLua::getPropById(task.id, field); }
  // A finished task leads nowhere, and neither does an open one whose row has no gotype.
  bool leadsOn() const { return !task.isDone() && !row("gotype").empty(); }

  void showButton() {
    const bool isDue = task.isDone() && !task.isTaken;
    // Green for a task that leads somewhere, or for a due reward that has not been asked for yet.
    // An open task without gotype, a reward already asked for and one already taken are grey.
    const bool isGreen = leadsOn() || (isDue && !isAsked(task.id));
    ui.m_greenBtn->setVisible(isGreen);
    ui.m_greyBtn->setVisible(!isGreen);
    // An open task that leads somewhere brings its own text, and a taken reward has 140238. The
    // last text covers both a due reward and an open task that leads nowhere.
    ui.m_btnLabel->setString(getLang(leadsOn()                       ? row("tips_target")
                                     : task.isDone() && task.isTaken ? "140238"
                                                                     : "107516"));
  }

  void press() {
    // A due reward goes before any jump. A task that is done and taken passes this line and stops
    // at the next, since leadsOn is false for whatever is done.
    if (task.isDone() && !task.isTaken) return RecallController::startRwdTask(task.id);
    if (!leadsOn()) return;
    // Both values are read before the popups close, so the jump needs nothing more from this cell,
    // should closing take it along. An empty "go" becomes "0".
    const std::string type = row("gotype");
    const std::string target = row("go").empty() ? "0" : row("go");
    closeAllPopups();
    CCCommonUtilsForLua::jumpToTarget(type, target);
  }

  struct Ui : Layout {
    Ui() : Layout("ActivityRecallTaskCell") {}
    OUTLET(Node, m_iconNode);
    OUTLET(Label, m_desLabel);
    OUTLET(Sprite, m_progress);
    OUTLET(Label, m_progressText);
    OUTLET(Node, m_greenBtn);
    OUTLET(Node, m_greyBtn);
    OUTLET(Label, m_btnLabel);
    OUTLET(Node, m_touchNode);
    OUTLET(Node, m_btnTouchNode);
  } ui;
  RecallTask task;
};

/// What a player who has come back can do for rewards, and for a bonus when the server gives one.
class RecallTaskView : public ActivityDetailBase {
 public:
  using ActivityDetailBase::ActivityDetailBase;

  void build() override {
    constexpr std::int64_t lowestCity = 16;
    // Both exits come before the layout is loaded and before anything listens for news.
    if (!getObj()) return giveUp();
    if (cityLevel() < lowestCity) {
      hint(getLang("103869", lowestCity));
      return giveUp();
    }
    loadPack("huodong_3");
    CustomUtility::LoadUi(ui, *this);
    setContentSize(size);
    // Hidden until show knows from the counts whether there is a bonus to work towards.
    ui.m_proNode->setVisible(false);
    // News of the tasks may have to build the list first. News of a reward changes only what is
    // shown in it, so it goes straight to show.
    add(make<Observer>(RecallController::taskNews, [this](const Value&) { start(); }));
    add(make<Observer>(RecallController::taskRewardNews, [this](const Value&) { show(); }));
  }

 protected:
  void onEnter() override { RecallController::startGetTaskData(); }

 private:
  static const RecallController& recall() { return RecallController::getInstance(); }
  std::string row(const char* field) const { return CCCommonUtilsForLua::getPropById(m_id, field); }

  /// With a bonus to win, the page tells of that; otherwise what the event is about.
  void start() {
    // Place, texts and list are settled by the first news. Later news keeps the same list object,
    // which is what lets show hold the scroll position.
    if (!list) {
      Node& place = recall().isSpecialTask() ? *ui.m_listNode1 : *ui.m_listNode2;
      ui.m_desLabel->setString(recall().isSpecialTask() ? "" : getLang(row("story")));
      if (recall().isSpecialTask()) {
        ui.m_buffLabel->setString(bonusText());
      } else {
        // The list gets the height between its own place and 5 units below the text, so the text
        // must be set before this is measured. With the text ending at 400 and the place at 100,
        // the height is 400 - 100 - 5 = 295. A long text that reaches too far down gives 0 instead
        // of a negative height.
        const double below = ui.m_desLabel->getBoundingBox().bottom() - place.getPositionY() - 5;
        place.setContentSize({place.getContentSize().width, std::max(below, 0.0)});
      }
      // Made after the resize above, because the list takes the size that the place has at this
      // moment.
      list = place.add(make<ListView<RecallTaskCell, RecallTask>>(place.getContentSize(), RecallTaskCell::size));
    }
    show();
  }

  std::string bonusText() const {
    std::string text = getLang("152261");
    // A line of two parts holds the id of a text and the value to put in it; a line with another
    // number of parts is left out.
    for (const auto& line : fields(row("gear2")))
      if (line.size() == 2) text += "\n" + getLang(line[0], line[1]);
    return text;
  }

  void show() {
    // News of a reward can come before the first news of the tasks, when there is no list to fill.
    if (!list) return;
    list->show(recall().getSortedTasks(), TableView::Offset::Keep);
    const std::int64_t all = RecallController::getTaskNeedFinishCntToGetBuff();
    // The bar needs a special task and a count above 0. When the count is 0, the scale and text
    // set below belong to a hidden bar.
    ui.m_proNode->setVisible(recall().isSpecialTask() && all > 0);
    ui.m_progress->setScaleX(part(recall().getReceiveTaskCnt(), all));
    ui.m_progressText->setString(progressText(recall().getReceiveTaskCnt(), all));
  }

  struct Ui : Layout {
    Ui() : Layout("ActivityRecallTaskView") {}
    OUTLET(Node, m_proNode);
    OUTLET(Sprite, m_progress, m_proNode);
    OUTLET(Label, m_progressText, m_proNode);
    OUTLET(Label, m_buffLabel);
    OUTLET(Label, m_desLabel);
    OUTLET(Node, m_listNode1);
    OUTLET(Node, m_listNode2);
  } ui;
  // Null until the first start, which show takes as the sign that there is nothing to refresh.
  Ref<ListView<RecallTaskCell, RecallTask>> list;
};

const RegisterActivityPage<RecallTaskView> page{RecallController::activityId};

}  // namespace

}  // namespace kingdom
