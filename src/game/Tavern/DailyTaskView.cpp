/*
 * Builds the board of daily tasks and hands it to the game as a node under a key of its
 * dictionary. News about tasks or pending claims runs refreshView(), which sorts the tasks into
 * special, open and claimed, then updates the lists, the four point boxes and the contents of
 * today's box. Finished tasks and the end of the day cause a new request, whose answer comes back
 * as news. Taking today's box puts the view into a finished state that lasts until the controller
 * reports another day.
 */
#include <algorithm>
#include <array>

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "Editor/CustomUtility.h"
#include "engine/Sprite.h"
#include "game/Tavern/DailyTaskCell.h"
#include "game/Tavern/pointBoxes.h"
#include "game/quest/rewardBox.h"
#include "screen/ListView.h"
#include "screen/Observer.h"
#include "screen/PeriodEnd.h"
#include "screen/game.h"
#include "screen/loadPack.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

DailyTaskController& controller() { return DailyTaskController::getInstance(); }

/// Today's tasks, which the game places in a screen of its own: a special one in a section above the others, the boxes
/// that they fill, and today's box for all of them.
class DailyTaskView : public Node {
 public:
  DailyTaskView() {
    CustomUtility::LoadUi(ui, *this);
    ui.m_tileLabel->setString(getLang("167547"));
    ui.m_recommendLabel->setString(getLang("167545"));
    for (auto* list : {&shortList, &longList}) {
      // Each list takes its size from its own placeholder; the shorter one is used when the
      // special task takes up room above.
      const auto& place = list == &shortList ? ui.m_List_00TableView : ui.m_List_01TableView;
      *list = place->add(make<List>(place->getContentSize(), make<DailyTaskCell>()->getContentSize()));
    }
    for (std::size_t i = 0; i < ui.boxes.size(); ++i) ui.boxes[i].button.on([this, i] { clickIndex(i); });
    ui.m_award_00Button.on([] { DailyTaskController::claimBox(); });
    const auto taps = add(make<TapTracker>(liftInside()));
    taps->addArea(ui.m_boxSprite, [this] { boxDetail(); });
    refreshOn(*this, {DailyTaskController::listNews, DailyTaskController::taskNews, askedNews},
              [this] { refreshView(); });
    add(make<Observer>(DailyTaskController::doneNews, [](const Value&) { DailyTaskController::requestTasks(); }));
    add(make<PeriodEnd>([] { return controller().getDayEnd(); }, [] { DailyTaskController::requestTasks(); }));
    add(make<Observer>(DailyTaskController::boxNews, [this](const Value& number) {
      refreshView();
      // The news carries the number of a point box, or an empty text for today's box, and only the
      // latter ends the day's board.
      if (number.text().empty()) finish();
    }));
  }

 private:
  using List = ListView<DailyTaskCell, DailyTaskInfo>;

  void refreshView() {
    if (!controller().isKnown()) return;
    // The exchange stores the new day's end and returns the old one, so the finished state is
    // lifted only when the day has changed. The first call counts as a change too, since the day
    // starts at 0.
    if (std::exchange(day, controller().getDayEnd()) != controller().getDayEnd()) setFinished(false);
    const auto tasks = controller().getTasks();
    std::vector<DailyTaskInfo> rows;
    // Points into the tasks above, which therefore have to live until showTasks() has returned.
    // The rows are copies.
    const DailyTaskInfo* special = nullptr;
    ordinary = finished = 0;
    for (const auto& task : tasks) {
      const bool isClaimed = task.state == DailyTaskInfo::Claimed;
      if (task.isSpecial()) {
        // Once claimed, the special task leaves the pointer null and its section is hidden. It is
        // not counted among the ordinary ones in either case.
        if (!isClaimed) special = &task;
        continue;
      }
      ++ordinary;
      if (isClaimed) {
        ++finished;
      } else {
        rows.push_back(task);
      }
    }
    showTasks(special, std::move(rows));
    showBoxes();
    fetch(controller().getTodayBoxRewardId());
  }

  /// Lets the game get what a box holds, until it is known.
  static void fetch(const std::string& reward) {
    // This runs on every refresh, so the cache is checked first to avoid asking again for contents
    // that are already there.
    if (!reward.empty() && getCachedRewardData(reward).empty()) requestRewardData(reward);
  }

  void showTasks(const DailyTaskInfo* special, std::vector<DailyTaskInfo> rows) {
    ui.m_tileLabel1->setString(getLang(special ? "167544" : "167547"));
    ui.m_List_00Node->setVisible(special != nullptr);
    ui.m_recommendNode->setVisible(special != nullptr);
    ui.m_List_01Node->setVisible(special == nullptr);
    if (special) ui.showTask(*special, 0);
    // Has to be worked out before the rows are moved into the list, after which they can no longer
    // be asked whether they were empty.
    const bool isOver = rows.empty() && controller().isBoxTaken();
    (special ? shortList : longList)->show(std::move(rows), List::Offset::Keep);
    ui.m_noneLabel->setVisible(false);
    ui.m_award_00Button->setEnabled(!isFinished && !isAsked(DailyTaskController::box));
    // Comes last, because it overrides the label and the button that were set just above.
    if (isOver) showFinished();
  }

  /// It stays so until the day ends.
  void setFinished(bool value) {
    isFinished = value;
    CCCommonUtilsForLua::setSpriteGray(ui.m_boxSprite, isFinished);
  }

  void showFinished() {
    setFinished(true);
    ui.m_award_00Button->setEnabled(false);
    ui.m_noneLabel->setVisible(true);
    ui.m_noneLabel->setString(getLang("167551"));
  }

  /// Today's box has been taken.
  void finish() {
    showFinished();
    openWindow("game.CommonPopup.LuaNpcTalkView", {{"dialogs", Value::list({getLang("167551")})}});
  }

  // The boxes with points

  void showBoxes() {
    boxes = dailyTaskBoxes();
    // Without rows in the table the boxes keep their look, and clickIndex() ignores taps on them.
    if (boxes.empty()) return;
    const BoxBar bar = layBoxes(boxes, controller().getTaskNumCompleted(), controller().getBoxRewardIndex());
    // Relies on there being no more boxes than the four in the layout. A fifth in dailyTaskBoxes()
    // needs a fifth there as well.
    for (std::size_t i = 0; i < boxes.size(); ++i) {
      const auto& box = ui.boxes[i];
      const bool isOpen = i < bar.open;
      box.number->setString(std::to_string(boxes[i].point));
      box.closed->setVisible(!isOpen);
      box.opened->setVisible(isOpen);
      // Only the next box in line is coloured, and only if earned. With boxes at 10, 20, 30 and
      // 40, 30 points and the first one opened, the second is coloured and the third stays grey
      // until the second has been taken.
      CCCommonUtilsForLua::setSpriteGray(box.closed, !(i == bar.open && bar.canOpen));
      fetch(boxes[i].reward);
    }
    const double part = std::min(1.0, bar.fill / BoxBar::width);
    ui.m_progress->setScaleX(part);
    ui.m_pNumLabel->setString(std::to_string(controller().getTaskNumCompleted()));
    ui.m_pNumLabel->setAnchorPoint({1, ui.m_pNumLabel->getAnchorPoint().y});
    // The label is anchored at its right edge, so it ends 15 before the tip of the bar: at half,
    // 530 * 0.5 - 15 = 250.
    ui.m_pNumLabel->setPositionX(530 * part - 15);
  }

  /// Opens a box that is next and has been earned, and tells of any other what it holds.
  void clickIndex(std::size_t index) {
    // The buttons work from the start, but the boxes are filled only by the first refresh with
    // known tasks.
    if (index >= boxes.size()) return;
    const BoxBar bar = layBoxes(boxes, controller().getTaskNumCompleted(), controller().getBoxRewardIndex());
    // Boxes are claimed by a number that starts at 1, so index 0 asks for "1". The layout is
    // worked out anew because the points may have changed since the last drawing.
    if (index == bar.open && bar.canOpen) return DailyTaskController::claimBox(std::to_string(index + 1));
    showContents(boxes[index].reward);
  }

  static void showContents(const std::string& reward) {
    const Value rewards = getCachedRewardData(reward);
    // Until the contents have arrived, a tap opens nothing.
    if (rewards.empty()) return;
    openWindow("game.CommonPopup.RewardShowView", {{"data", rewards}, {"title", getLang("102139")}});
  }

  void boxDetail() {
    if (isFinished) return showContents(controller().getTodayBoxRewardId());
    // With 5 ordinary tasks of which 3 are claimed, 2 are missing. A task that is done but not yet
    // claimed still counts as missing.
    openRewardBox({.rewards = getCachedRewardData(controller().getTodayBoxRewardId()),
                   .missing = ordinary - finished,
                   .claim = [] { DailyTaskController::claimBox(); }});
  }

  // Extends the layout of a task, so the special task's widgets belong to this screen and
  // showTask() can fill them directly.
  struct Ui : DailyTaskLayout {
    struct Box {
      Box(Layout& ui, const std::string& number)
          : closed(ui, "m_rewardSp" + number),
            opened(ui, "m_boxOpenSprite" + number),
            number(ui, "m_numLabel" + number),
            button(ui, "m_boxButton" + number, "m_boxButton" + number + "Click") {}
      Outlet<Sprite> closed;
      Outlet<Sprite> opened;
      Outlet<Label> number;
      Outlet<ControlButton> button;
    };

    Ui()
        : DailyTaskLayout("TaskEverydayView_lua.ccbi",
                          {.viewType = 1, .groups = {101, 11, 502, 7, 8}, .enlargeOnTablet = true}) {}
    OUTLET(Label, m_tileLabel);
    OUTLET(Label, m_tileLabel1);
    OUTLET(Node, m_recommendNode);
    OUTLET(Label, m_recommendLabel, m_recommendNode);
    OUTLET(Node, m_List_00Node);
    OUTLET(Node, m_List_01Node);
    OUTLET(Node, m_List_00TableView, m_List_00Node);
    OUTLET(Node, m_List_01TableView, m_List_01Node);
    OUTLET(Sprite, m_boxSprite);
    OUTLET(ControlButton, m_award_00Button, "onAward_00ButtonClick");
    OUTLET(Label, m_noneLabel);
    OUTLET(Node, m_progress);
    OUTLET(Label, m_pNumLabel);
    std::array<Box, 4> boxes{Box(*this, "1"), Box(*this, "2"), Box(*this, "3"), Box(*this, "4")};
  } ui;
  Ref<List> shortList;  ///< below the special task
  Ref<List> longList;
  std::vector<PointBox> boxes;
  std::int64_t ordinary = 0;  ///< tasks beside the special one
  std::int64_t finished = 0;  ///< those of them whose reward has been taken
  bool isFinished = false;    ///< with today's box
  std::int64_t day = 0;       ///< by its end
};

/// Puts it under "dailytask", unless its pictures are still on their way.
void getDailyTaskNode(Value data) {
  // Requested before the pictures are checked, so the tasks are asked for even when the board
  // cannot be shown yet.
  DailyTaskController::requestTasks();
  if (!loadPack("meiRiRenWu")) return hint(getLang("E100091"));
  if (data.isDictionary()) data.set("dailytask", make<DailyTaskView>());
}

const HostEvent board{"getDailyTaskNode", [](Value& data, const std::string&) { getDailyTaskNode(data); }};
const HostFunction function{"getDailyTaskNode", getDailyTaskNode};

}  // namespace

}  // namespace kingdom
