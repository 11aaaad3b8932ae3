/*
 * Lists the treasure tasks that the host's controller holds for publishing, with the number
 * already published and the price of a new batch. build() sets up the layout and the empty list,
 * and onEnter() asks the controller to load, then reads its fields and fills the screen from them.
 * The ids come from one field and their records from another, and showTasks() joins the two into
 * rows. The screen keeps no state of the tasks beyond the rows in the list.
 */
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "engine/Engine.h"
#include "game/utility/numberTexts.h"
#include "screen/ListView.h"
#include "screen/OpenEvent.h"
#include "screen/WaitGuard.h"
#include "screen/centred.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// A treasure task of the player that waits to be published to the alliance.
struct TreasureTask {
  std::string id;
  double vanishesIn = 0;  ///< seconds
};

/// The layout serves tasks in all their states. Here each waits to be published.
class AllianceDailyCell : public TableViewCell {
 public:
  AllianceDailyCell() {
    CustomUtility::LoadUi(ui, *this);
    ui.m_sendBtn->setTitle(getLang("134019"));
    // The nodes are looked up by name and checked, so a name that the layout lacks is passed over.
    // This is done once for a cell, since refresh() changes nothing but the time.
    for (const char* other : {"m_helplabel", "m_speedBtn", "m_rewardBtn", "m_startBtn", "m_helpBtn", "m_helpNode",
                              "m_itemDesNode", "m_priceNode", "m_handsNode"}) {
      if (const auto node = ui.node(other)) node->setVisible(false);
    }
    for (const char* own : {"m_sendBtn", "m_vanishTimeNode", "m_sendStateTxt", "m_particle"}) {
      if (const auto node = ui.node(own)) node->setVisible(true);
    }
  }

  void refresh(const TreasureTask& task) { ui.m_msgLabel->setString(CC_SECTOA(task.vanishesIn)); }

 private:
  struct Ui : Layout {
    Ui() : Layout("AllianceDailyPublishCell_lua.ccbi", {.groups = {11}}) {}
    OUTLET(ControlButton, m_sendBtn);
    OUTLET(Label, m_msgLabel);
  } ui;
};

/// Shows the treasure tasks of the current batch and what another batch costs. It only shows: tasks are published, and
/// batches changed, elsewhere.
class AllianceDailyPublishView : public PopupView {
 public:
  /// {"uid"}: a task to point the game at; the player's own tasks are asked for without it.
  explicit AllianceDailyPublishView(const Value& arguments) : task(arguments["uid"].text()) {}

  void build() override {
    load(ui);
    beginPanel(MainBar::Plain);
    // Must come before the list is made at the end, which takes its size from m_infoList1 after
    // that has grown.
    fitScreen();
    fillBackground(ui.m_totalNode, {0.5, 1});
    ui.m_titleTxt->setString(getLang("134000"));
    ui.m_tabBtn1->setTitle(getLang("134003"));
    ui.m_tabBtn2->setTitle(getLang("134017"));
    ui.m_tabBtn3->setTitle(getLang("134018"));
    // The screen stays on the first page: its tab is disabled and its background is the one that
    // is visible.
    ui.m_tabBtn1->setEnabled(false);
    ui.m_subBg1->setVisible(true);
    ui.m_subBg2->setVisible(false);
    ui.m_subBg3->setVisible(false);
    ui.m_subBgTxt1->setString(getLang("134048"));
    ui.m_freshtimelabel->setString(getLang("102164"));
    ui.m_noCellText->setString(getLang("134045"));
    ui.m_noCellBtn->setVisible(false);
    list = ui.m_infoList1->add(make<List>(ui.m_infoList1->getContentSize(), Size{640, 234}));
  }

 protected:
  void onEnter() override {
    const Value tasks = controller();
    tasks.setProperty("isNumTip", false);
    // Without a task id the player's own tasks are asked for. With one, the controller is told
    // which task it is about. The daily quests are asked for in both cases.
    if (task.empty()) {
      tasks.call("startGetSendQuests");
    } else {
      tasks.setProperty("m_locuuid", task);
    }
    tasks.call("startGetDailyQuests");
    wait.begin(*ui.m_putBtn);
    // The price, the count and the tasks are read from the controller right after the calls above,
    // as it holds them at that moment.
    showPrice(tasks.call("getRefreshNeedGold").integer(), tasks.getProperty("m_refreshCount").integer());
    // A negative count is shown as 0.
    const auto published = std::max<std::int64_t>(tasks.getProperty("m_sendCount").integer(), 0);
    ui.m_timeTxt->setString(getLang("134077", published));
    showTasks(tasks);
  }

  void onExit() override { controller().setProperty("isNumTip", false); }

 private:
  using List = ListView<AllianceDailyCell, TreasureTask>;

  static Value controller() { return host("AllianceDailyController").call("getInstance"); }

  void fitScreen() {
    setContentSize(engine().getScreenSize());
    // A tablet centres the phone's layout as a whole, so the shifts below are for phones alone.
    if (CCCommonUtilsForLua::isIosAndroidPad()) return centrePhoneLayout(*ui.nodeccb);
    const double extra = getExtendHeight();
    // The whole layout moves up by the extra height and the bottom part down by the same, so the
    // bottom part stays where it was on the screen: with 100 extra, +100 and -100. The lists grow
    // into the room between.
    ui.nodeccb->setPositionY(extra);
    ui.m_bottomNode->setPositionY(ui.m_bottomNode->getPositionY() - extra);
    for (Node* area : {&*ui.m_infoList, &*ui.m_infoList1}) growDown(*area);
  }

  /// The button says either what it does or, around the price, what that costs.
  void showPrice(std::int64_t gold, std::int64_t refreshes) {
    // A price needs both an amount and a batch that has not been refreshed yet. 50 gold with 0
    // refreshes shows the price, while 50 with 1 refresh, or 0 gold, shows the plain caption.
    const bool hasPrice = gold > 0 && refreshes < 1;
    const std::string caption = getLang("134022");
    ui.m_priceNode->setVisible(hasPrice);
    // The button's own title is emptied when there is a price, because the price node brings the
    // caption along and the text would stand there twice.
    ui.m_downBtn1->setTitle(hasPrice ? "" : caption);
    ui.m_inBtnLabel->setString(caption);
    ui.m_priceLabel->setString(std::to_string(gold == 1111 ? 100 : gold));  // the game's sign for that price
  }

  void showTasks(const Value& tasks) {
    const Value records = tasks.getProperty("DailySendMap");
    std::vector<TreasureTask> waiting;
    for (const auto& id : tasks.getProperty("DailySendMapData").items()) {
      if (id.text().empty()) continue;
      // The record's time is in thousandths of a second and the row wants seconds: 90000 becomes
      // 90.
      waiting.push_back({id.text(), records[id.text()].getProperty("m_vanishTime").number() / 1000});
    }
    ui.m_noCellText->setVisible(waiting.empty());
    // Compared before the tasks are moved into the list. With as many rows as before, the player
    // keeps his place in the list. With more or fewer it starts from the top.
    const bool isAsLong = waiting.size() == list->getRows().size();
    list->show(std::move(waiting), isAsLong ? List::Offset::Keep : List::Offset::Start);
  }

  struct Ui : Layout {
    Ui() : Layout("AllianceDailyPublishView_lua.ccbi", {.viewType = 1, .groups = {7}}) {}
    OUTLET(Node, m_totalNode);
    OUTLET(Label, m_titleTxt);
    OUTLET(ControlButton, m_tabBtn1);
    OUTLET(ControlButton, m_tabBtn2);
    OUTLET(ControlButton, m_tabBtn3);
    OUTLET(Node, m_subBg1);
    OUTLET(Node, m_subBg2);
    OUTLET(Node, m_subBg3);
    OUTLET(Label, m_subBgTxt1);
    OUTLET(Node, m_infoList);
    OUTLET(Node, m_infoList1);
    OUTLET(Node, m_bottomNode);
    OUTLET(ControlButton, m_downBtn1);
    OUTLET(Node, m_priceNode);
    OUTLET(Label, m_priceLabel, m_priceNode);
    OUTLET(Label, m_inBtnLabel, m_priceNode);
    OUTLET(Label, m_noCellText);
    OUTLET(Node, m_noCellBtn);
    OUTLET(Label, m_timeTxt);
    OUTLET(Label, m_freshtimelabel);
    OUTLET(Node, m_putBtn);
  } ui;
  // Fixed when the screen is made, so entering it again points the controller at the same task.
  const std::string task;
  Ref<List> list;
  WaitGuard wait;
};

const RegisterScreen<AllianceDailyPublishView> screen{"game.alliance.AllianceDailyPublishView"};
const OpenEvent opener{"openAllianceDailyPlublishView", screen.path, OpenEvent::Panel};

}  // namespace

}  // namespace kingdom
