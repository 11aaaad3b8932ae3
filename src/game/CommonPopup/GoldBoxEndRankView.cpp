/*
 * Shows two rankings of gold box spins under two tabs, with the player's own place and the time
 * until the next refresh. Entering the screen, or the end of a period, sends a command; take turns
 * the answer into both rankings and show draws the one whose tab is chosen. Changing the tab sends
 * nothing, as both rankings are kept. The same class serves the ranking during the event, where a
 * button to hide the player's name is added.
 */
#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"
#include "game/CommonPopup/goldBox.h"
#include "game/rank/ActivityRankListCells.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"
#include "screen/Countdown.h"
#include "screen/ListView.h"
#include "screen/OpenEvent.h"
#include "screen/PeriodEnd.h"
#include "screen/TabBar.h"
#include "screen/cellSize.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// One of the two rankings: of this server, or of all.
struct Ranking {
  std::vector<EventRankRow> rows;
  std::string ownPlace;
  // Stays 0 until an answer has come; the countdown and the next request both go by it.
  std::int64_t refreshTime = 0;  ///< by the server's clock
};

/// The player's own row follows what he has chosen now.
Ranking readRanking(const Value& list, const Value& ownPlace, const Value& refreshTime, bool isOwnHidden) {
  Ranking ranking{.refreshTime = refreshTime.integer()};
  const std::string player = playerRecord().getProperty("uid").text();
  // The server sends "-1" as the place of a player who is not ranked.
  const bool isRanked = ownPlace.text() != "-1";
  for (const auto& entry : list.items()) {
    const bool isOwn = entry["uid"].text() == player;
    // The place comes from the order of the list, not from the entry: with two rows already taken,
    // the next one gets 3. A ranked player's own row uses the flag for the whole reply, other rows
    // their "hideKing".
    ranking.rows.push_back({.place = std::ssize(ranking.rows) + 1,
                            .name = entry["name"].text(),
                            .kingdom = entry["kingId"].text(),
                            .value = entry["count"].text(),
                            .isOwn = isOwn,
                            .isNameHidden = isOwn && isRanked ? isOwnHidden : entry["hideKing"].text() == "1"});
  }
  // An empty ranking leaves the own place blank; "999+" appears only when others are ranked and
  // the player is not.
  if (!ranking.rows.empty()) ranking.ownPlace = isRanked ? ownPlace.text() : "999+";
  return ranking;
}

// A type of its own fixes the layout file, so that cellSize and the list can make the cell without
// arguments.
struct GoldBoxEndRankCell : ActivityRankListRankCell {
  GoldBoxEndRankCell() : ActivityRankListRankCell("GoldBoxEndRankCell.ccbi") {}
};

/// Who has spun the gold box most, on this server and on all: the last word, while the rewards are sent.
class GoldBoxEndRankView : public PopupView {
 public:
  explicit GoldBoxEndRankView(bool canHide = false) : canHide(canHide) {}

  void build() override {
    load(ui);
    beginPanel(getLang("150289"));
    ui.node_hideNameBtn->setVisible(canHide);
    // Converted before dividing, so that part of an hour is kept: 90 minutes give 1.5.
    ui.m_tipsLabel->setString(getLang("140494", static_cast<double>(goldBoxRewardMinutes()) / 60));
    // List and countdown must exist before a tab is chosen, because show uses both.
    list = ui.m_infoList->add(make<Rows>(ui.m_infoList->getContentSize(), cellSize<GoldBoxEndRankCell>()));
    // The time is worked out from the shown ranking on each look, so the countdown follows the tab
    // without being made anew.
    countdown =
        add(make<Countdown>([this] { return TimeLeft(static_cast<double>(shown().refreshTime - getTimeStamp())); },
                            [this](const TimeLeft& time) { ui.m_timeLeftTextTime->setString(time.text()); }));
    // When the shown ranking's refresh time has come, the rankings are asked for again.
    add(make<PeriodEnd>([this] { return shown().refreshTime; }, [this] { ask(ranking); }));
    tabs.add(ui.m_rankBtn1);
    tabs.add(ui.m_rankBtn2);
    tabs.changed = [this](int) { show(Rows::Offset::Start); };
    tabs.choose(0);
    ui.m_hideBtn.on([this] { ask(hiding); });
  }

 protected:
  void onEnter() override { ask(ranking); }

 private:
  using Rows = ListView<GoldBoxEndRankCell, EventRankRow>;

  static constexpr const char* ranking = "goldwheel.rank";
  static constexpr const char* hiding = "goldwheel.update";

  /// Both commands are answered with the whole ranking; the second one first shows or hides the player's name, once.
  void ask(const std::string& command) {
    send({.name = command,
          .succeeded = whileAlive([this](const Value& reply) { take(reply); }),
          .paidFor = command == hiding ? command : ""});
  }

  void take(const Value& reply) {
    // A reply that lacks one of these is dropped whole: the old rankings, the button's text and
    // isKnown stay as they were.
    for (const char* needed : {"rankLocal", "rankGlobal", "local_ref", "global_ref"}) {
      if (!reply.has(needed)) return;
    }
    const bool isHidden = reply["hide"].text() == "1";
    ui.txt_hideName->setString(getLang(isHidden ? "140495" : "140478"));
    rankings[0] = readRanking(reply["rankLocal"], reply["myLrank"], reply["local_ref"], isHidden);
    rankings[1] = readRanking(reply["rankGlobal"], reply["myGRank"], reply["global_ref"], isHidden);
    isKnown = true;
    // An answer may come while the player reads, so the list keeps its offset; a change of tab
    // starts at the top.
    show(Rows::Offset::Keep);
  }

  // The comparison gives the index: 1 for the second tab, 0 for the first and also when no tab is
  // chosen.
  const Ranking& shown() const { return rankings[tabs.getChosen() == 1]; }

  void show(Rows::Offset offset) {
    // Before the first answer the rows are empty too, so the text for an empty ranking has to wait
    // for isKnown.
    ui.m_rankTitle->setString(getLang(isKnown && shown().rows.empty() ? "E100176" : "170902"));
    ui.m_timeLeftText->setString(shown().ownPlace);
    list->show(shown().rows, offset);
    // The two rankings may have different refresh times, so the countdown must look again.
    countdown->refresh();
  }

  struct Ui : Layout {
    Ui() : Layout("GoldBoxEndRankView.ccbi", {.groups = {7, 205}, .enlargeOnTablet = true}) {}
    void loaded() override {
      m_rankBtn1->setTitle(getLang("140476"));
      m_rankBtn2->setTitle(getLang("140477"));
      m_textTitle1->setString(getLang("140351"));
      m_textTitle2->setString(getLang("150302"));
      m_rankTitleTime->setString(getLang("140485"));
    }
    OUTLET(ControlButton, m_rankBtn1, "onClickRankBtn1");
    OUTLET(ControlButton, m_rankBtn2, "onClickRankBtn2");
    OUTLET(Label, m_rankTitle);
    OUTLET(Label, m_textTitle1);
    OUTLET(Label, m_textTitle2);
    OUTLET(Label, m_tipsLabel);
    OUTLET(Label, m_timeLeftText);
    OUTLET(Label, m_rankTitleTime);
    OUTLET(Label, m_timeLeftTextTime);
    OUTLET(Node, node_hideNameBtn);
    OUTLET(ControlButton, m_hideBtn, node_hideNameBtn, "onclickHide");
    OUTLET(Label, txt_hideName, node_hideNameBtn);
    OUTLET(Node, m_infoList);
  } ui;
  // Decides only whether the hide button is visible; the answer's "hide" flag is read in both
  // cases.
  const bool canHide;
  TabBar tabs;
  Ranking rankings[2];
  bool isKnown = false;
  Ref<Rows> list;
  Ref<Countdown> countdown;
};

/// The same while the wheels still turn. Players may hide their names.
class GoldBoxRankView : public GoldBoxEndRankView {
 public:
  GoldBoxRankView() : GoldBoxEndRankView(true) {}
};

const RegisterScreen<GoldBoxEndRankView> endRanking{"game.CommonPopup.GoldBoxEndRankView"};
const OpenEvent opener{"open_GoldBoxEndRank", endRanking.path, OpenEvent::Panel};
const RegisterScreen<GoldBoxRankView> ranking{"game.CommonPopup.GoldBoxRankView"};

}  // namespace

}  // namespace kingdom
