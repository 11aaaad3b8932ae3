/*
 * Shows an event's ranking and its rewards as two tabs of one panel. The opener's data name the
 * command for each page; entering the screen or changing the tab sends it through the controller,
 * which stores the reply and posts a notification. That leads to show(), which redraws both lists
 * from what is stored. Since show() also runs before a reply has come, it has to cope with empty
 * data.
 */
#include "CommonLib/externPlus.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/rank/ActivityRankListCells.h"
#include "game/rank/ActivityRankListController.h"
#include "game/utility/utilityFunc.h"
#include "screen/Countdown.h"
#include "screen/ListView.h"
#include "screen/TabBar.h"
#include "screen/cellSize.h"
#include "screen/screens.h"
#include "screen/tips.h"

namespace kingdom {

namespace {

/// One of the screen's two pages, as its opener describes it.
struct EventRankPage {
  explicit EventRankPage(const Value& told)
      : info(told["viewInfoMsg"].text()), hiding(told["viewHideMsg"].text()), button(told["btnName"].text()) {}

  // Also the key under which the controller keeps the reply, so asking and reading have to use the
  // same text.
  std::string info;    ///< the command that brings its data
  std::string hiding;  ///< the one that hides the player's name, or ""
  std::string button;
};

/// How the players of all servers stand in an event, and what their places will earn.
class ActivityRankListView : public PopupView {
 public:
  explicit ActivityRankListView(const Value& data)
      : title(data["titleName"].text()),
        endTime(data["view1"]["endTime"].integer()),
        pages{EventRankPage(data["view1"]), EventRankPage(data["view2"])} {}

  void build() override {
    load(ui);
    beginPanel(title);
    // The list takes the size of its layout node at this moment; a later change of the node would
    // not be passed on here.
    ranking =
        ui.m_rankTable->add(make<Ranking>(ui.m_rankTable->getContentSize(), cellSize<ActivityRankListRankCell>()));
    rewards = ui.m_rewardTable->add(
        make<Rewards>(ui.m_rewardTable->getContentSize(), cellSize<ActivityRankListRewardCell>()));
    // Creates ownPlace, which show() writes to without a check, so it has to come before anything
    // that can call show().
    addHeading();
    ui.m_tabButton3->setVisible(false);
    ui.m_tabButton4->setVisible(false);
    ui.m_tabButton1->setTitle(pages[Places].button);
    ui.m_tabButton2->setTitle(pages[Earnings].button);
    tabs.add(ui.m_tabButton1);
    tabs.add(ui.m_tabButton2);
    // Chosen before `changed` is set, so this first choice sends no request. onEnter() sends it
    // instead.
    tabs.choose(Places);
    tabs.changed = [this](int page) {
      ask(page);
      // Draws at once what an earlier visit to the tab has brought, while the new reply is still
      // on its way.
      show();
    };
    ui.m_closeButton.on([this] { closeSelf(); });
    ui.m_helpButton.on([] { openTips(getLang("108106")); });
    // The last argument is the command of the ranking itself, so that the new flag lands in the
    // very reply that show() reads.
    ui.m_rankingButton.on([this] { data->hideRankNameCmd(pages[Places].hiding, Places, pages[Places].info); });
    // Both notifications lead to the same full redraw; the button number they carry is not needed
    // here.
    refreshOn({ActivityRankListController::postInfoKey, ActivityRankListController::postHideKey}, [this] { show(); });
  }

 protected:
  void onEnter() override { ask(tabs.getChosen()); }

 private:
  // The values are used as indexes into `pages` and match the order in which the tabs are added: 0
  // is the ranking, 1 the rewards.
  enum Page { Places, Earnings };
  using Ranking = ListView<ActivityRankListRankCell, EventRankRow>;
  using Rewards = ListView<ActivityRankListRewardCell, EventRewardLine>;

  /// Above the ranking: one's own place, and how long the event still runs.
  void addHeading() {
    const Size list = ui.m_rankTable->getContentSize();
    constexpr double above = 20;
    ownPlace = ui.m_rankTable->add(make<Label>());
    ownPlace->setPosition(0, list.height + above);
    ownPlace->setAnchorPoint({0, 0.5});
    // An end time of 0 or less means that there is nothing to count down, and only the own place
    // is shown.
    if (endTime <= 0) return;
    const auto left = ui.m_rankTable->add(make<Label>());
    left->setPosition(list.width, list.height + above);
    left->setAnchorPoint({1, 0.5});
    // The rest is worked out anew from the world time at each call: an end at 1000 and a time of
    // 940 leave 60. When no time is left the label goes blank.
    add(make<Countdown>([this] { return static_cast<double>(endTime - getWorldTime()); },
                        [left](const TimeLeft& time) { left->setString(time ? time.text() : ""); }));
  }

  // The page number serves twice: it picks the command, and it comes back with the notification.
  void ask(int page) { data->getRankListInfoCmd(pages[page].info, page); }

  void show() {
    const bool showsPlaces = tabs.getChosen() == Places;
    ui.m_rankTable->setVisible(showsPlaces);
    ui.m_rewardTable->setVisible(!showsPlaces);
    const Value told = data->getRankListData(pages[Places].info);
    // The button needs the ranking page, a reply that tells the present state, and a command to
    // send; if one of them is missing, it stays hidden.
    ui.m_rankingButton->setVisible(showsPlaces && told && !pages[Places].hiding.empty());
    ui.m_rankingButton->setTitle(getLang(told["myHide"].integer() == 1 ? "140495" : "140478"));
    // A place of 0 or less counts as none: myRank 12 is shown as 12, while 0 is replaced by a
    // text. Before the first reply the whole label is empty.
    const bool hasPlace = told["myRank"].integer() > 0;
    ownPlace->setString(told ? getLang("108104", hasPlace ? told["myRank"] : Value(getLang("171172"))) : "");
    // Both lists are filled whichever tab is open, and keep their scroll offset, so a late reply
    // does not throw the reader back to the start.
    ranking->show(readEventRanking(told, GlobalDataCtr::getUuid()), Ranking::Offset::Keep);
    rewards->show(readEventRewards(data->getRankListData(pages[Earnings].info)), Rewards::Offset::Keep);
  }

  struct Ui : Layout {
    Ui() : Layout("ActivityRankListView.ccbi", {.enlargeOnTablet = true}) {}
    OUTLET(Node, m_rankTable);
    OUTLET(Node, m_rewardTable);
    OUTLET(ControlButton, m_closeButton, "onCloseClick");
    OUTLET(ControlButton, m_helpButton, "onHelpClick");
    OUTLET(ControlButton, m_tabButton1, "onTabButtonClick1");
    OUTLET(ControlButton, m_tabButton2, "onTabButtonClick2");
    OUTLET(ControlButton, m_tabButton3, "onTabButtonClick3");
    OUTLET(ControlButton, m_tabButton4, "onTabButtonClick4");
    OUTLET(ControlButton, m_rankingButton, "onRankingButtonClick");
  } ui;
  const std::string title;
  const std::int64_t endTime;
  const EventRankPage pages[2];
  Ref<ActivityRankListController> data = make<ActivityRankListController>();
  TabBar tabs;
  Ref<Label> ownPlace;
  Ref<Ranking> ranking;
  Ref<Rewards> rewards;
};

const RegisterScreen<ActivityRankListView> screen{"game.rank.ActivityRankListView"};

}  // namespace

}  // namespace kingdom
