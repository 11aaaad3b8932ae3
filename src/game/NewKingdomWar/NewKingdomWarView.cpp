/*
 * Shows the war for the throne in a popup and keeps it current. Entering the view sends a rank
 * command, and news comes back through the "refresh.kingdomwar.info" event, which hands it to
 * take(). That stores the holder, his start and the end of the war, fills the list and sets the
 * time of the next question. A ticker redraws the times from these fields and asks again when that
 * time has passed and the war still runs. A push about the throne sends its own command, apart
 * from the view.
 */
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "Editor/CustomUtility.h"
#include "game/command/NewKingdomRankCmd.h"
#include "game/utility/utilityFunc.h"
#include "screen/ListView.h"
#include "screen/Ticker.h"
#include "screen/medals.h"
#include "screen/portrait.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// A player or an alliance that has held the throne.
struct Occupier {
  Portrait face;
  std::string name;
  std::int64_t rank = 0;
  double held = 0;  ///< in seconds
};

// The entry gives the time in milliseconds, so 90000 becomes 90 seconds here.
Occupier readOccupier(const Value& entry) {
  return {.face = {.pic = entry["icon"].text(),
                   .uid = entry["id"].text(),
                   .picVer = entry["picVer"].integer(),
                   .isFlag = entry["type"].integer() == 1},
          .name = entry["name"].text(),
          .rank = entry["rank"].integer(),
          .held = entry["time"].number() / 1000};
}

class NewKingdomWarCell : public TableViewCell {
 public:
  NewKingdomWarCell() {
    CustomUtility::LoadUi(ui, *this);
    // Stays hidden, since refresh() neither fills nor shows it.
    ui.m_timeLabel->setVisible(false);
  }

  void refresh(const Occupier& occupier) {
    ui.m_allianceLabel->setString(occupier.name);
    showPortrait(*ui.m_headNode, occupier.face, 60);
    showPlace(occupier.rank, {ui.m_numSprite1, ui.m_numSprite2, ui.m_numSprite3}, *ui.m_numLabel);
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("NewKingdomWarCell.ccbi", {.groups = {7}, .enlargeOnTablet = true}) {}
    OUTLET(Node, m_headNode);
    OUTLET(Label, m_allianceLabel);
    OUTLET(Label, m_timeLabel);
    OUTLET(Node, m_numSprite1);
    OUTLET(Node, m_numSprite2);
    OUTLET(Node, m_numSprite3);
    OUTLET(Label, m_numLabel);
  } ui;
};

/// The war for the throne: how long it runs, who holds the throne, who has held it longest, and its rules.
class NewKingdomWarView : public PopupView {
 public:
  void build() override {
    load(ui);
    writeTexts();
    showRules(false);
    ui.m_tabButton1.on([this] { showRules(false); });
    ui.m_tabButton2.on([this] { showRules(true); });
    // This cell is made just to be measured: the list needs the size of a row before it has any
    // rows.
    const Size rowSize = make<NewKingdomWarCell>()->getContentSize();
    list = ui.m_listTableView->add(make<Ranking>(ui.m_listTableView->getContentSize(), rowSize));
    // An event without data is passed over, so that it can't overwrite the end of the war and the
    // list.
    observe("refresh.kingdomwar.info", [this](const Value& war) {
      if (war) take(war);
    });
    add(make<Ticker>(1, [this] { tick(); }));
  }

 protected:
  /// Also when the player comes back, since an answer that came meanwhile was not heard.
  void onEnter() override {
    setTitleName(getLang("138293"));
    ask();
  }

 private:
  using Ranking = ListView<NewKingdomWarCell, Occupier>;

  void writeTexts() {
    ui.m_titleLabel->setString(getLang("138293"));
    ui.m_tabButton1->setTitle(getLang("138295"));
    ui.m_tabButton2->setTitle(getLang("138294"));
    ui.m_desLabel->setString(getLang("138296"));
    ui.m_topLabel->setString(getLang("170008"));
    ui.m_allianceLabel->setString(getLang("102161"));
    ui.m_inTimeLabel->setString(getLang("138338"));
  }

  // The tab of the part that is showing is the one turned off: with `rules` false the log is
  // visible, the first button is disabled and the second can be pressed.
  void showRules(bool rules) {
    ui.m_warLogNode->setVisible(!rules);
    ui.m_explainNode->setVisible(rules);
    ui.m_tabButton1->setEnabled(rules);
    ui.m_tabButton2->setEnabled(!rules);
  }

  // The next question is put off before this one is sent. Otherwise tick() would send another
  // command on each call until an answer arrives.
  void ask() {
    askAfter(longestPause);
    make<NewKingdomRankCmd>()->send();
  }
  void askAfter(double seconds) { nextQuestion = static_cast<double>(getTimeStamp()) + seconds; }

  void tick() {
    showTimes();
    const std::int64_t now = getTimeStamp();
    // Whole seconds are compared with a fraction: if nextQuestion is 1100.5, nothing is sent at
    // 1100, but at 1101 it is. Once the end has passed, the ticker asks no more.
    if (now <= end && static_cast<double>(now) > nextQuestion) ask();
  }

  void take(const Value& war) {
    // Has to be read before heldSince, which is counted back from the end when the war is over.
    end = war["endTime"].integer() / 1000;
    // A reply may lack the holder or his time; the former value then stays.
    if (war.has("curName")) holder = war["curName"].text();
    // "curTime" is how long the holder has had the throne, in milliseconds. Counting back gives
    // his start: at 1000, with the end at 5000 and a "curTime" of 90000, heldSince is 910.
    if (war.has("curTime")) heldSince = std::min(getTimeStamp(), end) - war["curTime"].integer() / 1000;
    std::vector<Occupier> ranking;
    for (const auto& entry : war["list"].items()) ranking.push_back(readOccupier(entry));
    // Needs the new heldSince, and has to come before the ranking is moved into the list.
    askAfter(untilNextChange(ranking));
    ui.m_nowLabel->setString(getLang("138298", holder));
    // Empties the time for a throne without a holder, because showTimes() leaves this label alone
    // in that case.
    ui.m_timeLabel->setString(getLang("138299", ""));
    showTimes();
    list->show(std::move(ranking), Ranking::Offset::Keep);
  }

  /// The order changes when the holder has had the throne for longer than the next one above.
  double untilNextChange(const std::vector<Occupier>& ranking) const {
    // Looks for the smallest lead over the holder. If he has held the throne for 50 seconds and
    // others for 40, 80 and 120, the leads are 30 and 70, so the next question comes after 30
    // seconds. Without anyone ahead of him it is longestPause, which is also the upper limit.
    const auto held = static_cast<double>(getTimeStamp() - heldSince);
    double seconds = longestPause;
    for (const auto& occupier : ranking) {
      if (occupier.held > held) seconds = std::min(seconds, occupier.held - held);
    }
    return seconds;
  }

  /// They stand still when the war is over.
  void showTimes() {
    // Capping the time at the end keeps the remaining time from falling below zero and stops the
    // holder's time at the same moment.
    const std::int64_t now = std::min(getTimeStamp(), end);
    ui.m_overTimeLabel->setString(getLang("138297", format_time(static_cast<double>(end - now))));
    if (!holder.empty())
      ui.m_timeLabel->setString(getLang("138299", format_time(static_cast<double>(now - heldSince))));
  }

  struct Ui : Layout {
    Ui() : Layout("NewKingdomWarView.ccbi", {.groups = {305, 500, 7}, .enlargeOnTablet = true}) {}
    OUTLET(Node, m_warLogNode);
    OUTLET(Node, m_explainNode);
    OUTLET(Node, m_listTableView);
    OUTLET(Label, m_titleLabel);
    OUTLET(Label, m_desLabel, m_explainNode);
    OUTLET(Label, m_topLabel);
    OUTLET(Label, m_allianceLabel);
    OUTLET(Label, m_inTimeLabel);
    OUTLET(Label, m_overTimeLabel);
    OUTLET(Label, m_nowLabel);
    OUTLET(Label, m_timeLabel);
    OUTLET(ControlButton, m_tabButton1, "onTabButton1Click");
    OUTLET(ControlButton, m_tabButton2, "onTabButton2Click");
  } ui;
  static constexpr double longestPause = 100;
  Ref<Ranking> list;
  std::string holder;
  // In seconds of the server's time
  std::int64_t heldSince = getTimeStamp();
  // Starting at the present makes the remaining time zero until the first answer brings the real
  // end.
  std::int64_t end = getTimeStamp();
  double nextQuestion = 0;
};

const RegisterScreen<NewKingdomWarView> screen{"game.NewKingdomWar.NewKingdomWarView"};

/// The throne has changed hands: a panel that shows it hears of the answer. One tells of all changes before it.
struct ThroneQuestion : NewKingdomRankCmd {
  std::string paidFor() const override { return getName(); }
};
// Belongs to no view, so the command is sent whether or not a panel is open.
const PushEvent throne{"push.throne.occupy.change", [](const Value& data) {
                         if (data) make<ThroneQuestion>()->send();
                       }};

}  // namespace

}  // namespace kingdom
