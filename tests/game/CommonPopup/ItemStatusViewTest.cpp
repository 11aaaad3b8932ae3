/*
 * Checks the window that lists the city's running statuses and leads to the items behind them.
 * Opening it requests show.status.item, and the reply, merged with the game's own duration items,
 * fills the rows, which then count down on each tick. Server times are in milliseconds, while the
 * clock, the duration items and protectCDTime are in seconds. A tap that opens the item screen
 * makes the window ask again on return, so the tests must answer once more.
 */
#include "Noted.h"
#include "game/utility/gameConst.h"

namespace kingdom {
namespace {

const StandInScreen<Noted<1>> items{"game.CommonPopup.UseItemStatusView"};

class ItemStatusViewTest : public GameTest {
 protected:
  ItemStatusViewTest() {
    game.clocks.set(1000);
    game.data = json(R"({
      "cityStatuses": ["501", "502", "503", "504"],
      "rows": {"501": {"type": "1", "itemtype": "0", "name": "Shield", "tips": "about", "march_show": "1"},
               "502": {"type": "0", "itemtype": "0", "name": "Fire"},
               "503": {"type": "7", "itemtype": "42", "name": "Feast"},
               "504": {"type": "5", "itemtype": "0", "name": "Scouts", "march_show": "1"}},
      "player": {"protectCDTime": 0}})");
    place("ItemStatusView02_lua", "m_infoList", {0, 100}, {610, 700});
    auto& cell = layouts["ItemStatusTypeCell02_lua"];
    cell.size = Size{610, 145};
    for (const char* name : {"m_progress", "m_barRight", "m_timeTxt"}) cell.places[name].parent = "m_barNode";
    // The notes outlive a single test, so they are emptied for the next.
    Noted<1>::arguments = {};
  }
  /// The server tells of the statuses that run.
  void open(std::string_view running = "[]", Value data = {}) {
    fire("open_ItemStatusView", std::move(data));
    reply("show.status.item", {{"statusItems", json(running)}});
  }
  /// What a tap on a status leads to.
  Value tap(const char* status) {
    Noted<1>::arguments = {};
    player.tap(status);
    if (Noted<1>::arguments) game.popups.removeLast();
    return Noted<1>::arguments;
  }
};

TEST_F(ItemStatusViewTest, ShowsHowLongStatusesRunAndLeadsToTheirItems) {
  game.data.set("toolController", json(R"({"m_durationItems": {"42": [900, 1100]}})"));
  // Two entries share type 5. The first ended long ago, so the second one counts.
  open(R"([{"type2": 5, "startTime": 0, "endTime": 1}, {"type2": 5, "startTime": 980000, "endTime": 1060000}])");
  EXPECT_EQ(player.text("m_timeTxt") + " " + player.text("m_timeTxt#2"), "105805(00:01:40) 105805(00:01:00)");
  // The status runs from 980 to 1060 seconds and the clock stands at 1000, so 60 of 80 seconds
  // remain.
  EXPECT_EQ(player.find("m_progress#2")->getScaleX(), 0.75);
  player.tick(10);
  EXPECT_EQ(player.text("m_timeTxt#2"), "105805(00:00:50)");
  player.tick(50);
  EXPECT_FALSE(player.sees("m_timeTxt#2"));

  // A status with itemtype 0 is opened by its own type and with the flag set. One with an
  // itemtype, such as the 42 of Feast, is opened by that and without the flag. Fire has 0 in both
  // and leads nowhere.
  EXPECT_EQ(tap("Shield"), json(R"({"type": 1, "title": "Shield", "description": "about", "statusFlag": true})"));
  EXPECT_FALSE(tap("Fire"));
  EXPECT_EQ(tap("Feast"), json(R"({"type": 42, "title": "Feast", "description": "", "statusFlag": false})"));
}

TEST_F(ItemStatusViewTest, ProtectionHasToWaitForItsNextTime) {
  // Protection runs until 1020 and may be renewed from 1090 on. While it runs, no waiting time is
  // shown and the tap still works.
  Value(game.data["player"]).set("protectCDTime", 1090);
  open(R"([{"type2": 1, "startTime": 990000, "endTime": 1020000}])");
  EXPECT_FALSE(player.sees("m_timeCDTxt"));
  EXPECT_TRUE(tap("Shield"));
  reply("show.status.item", {{"statusItems", json(R"([{"type2": 1, "startTime": 990000, "endTime": 1020000}])")}});
  player.tick(20);
  // The clock is at 1020 now, so 70 seconds of waiting remain.
  EXPECT_EQ(player.text("m_timeCDTxt"), "105164(00:01:10)");
  EXPECT_FALSE(player.sees("m_timeCDTxt#2"));
  EXPECT_FALSE(tap("Shield"));
  game.data.set("cityStatuses", json(R"(["504", "501"])"));  // whose rows were others before
  openPanel("game.sample.SampleMainView");
  game.popups.removeLast();
  reply("show.status.item");
  EXPECT_FALSE(player.sees("m_timeCDTxt#2"));
  EXPECT_TRUE(tap("Scouts"));
  reply("show.status.item");
  EXPECT_FALSE(tap("Shield"));

  // Protected again before the wait is over, as by a gift of the game.
  Value(game.data["toolController"]["m_statusItems"]).set("1", json(R"({"startTime": 990000, "endTime": 1030000})"));
  game.notifications.post(MSG_ITME_STATUS_TIME_CHANGE, 1);
  // Running protection hides the waiting time again. It ends at 1030, ten seconds from now, after
  // which the wait until 1090 returns for its last 60 seconds.
  EXPECT_FALSE(player.sees("m_timeCDTxt"));
  EXPECT_EQ(player.text("m_timeTxt"), "105805(00:00:10)");
  player.tick(10);
  EXPECT_TRUE(player.sees("m_timeCDTxt"));
  player.tick(60);
  EXPECT_FALSE(player.sees("m_timeCDTxt"));
  EXPECT_TRUE(tap("Shield"));
}

TEST_F(ItemStatusViewTest, MarchesCareForSomeOnly) {
  // From this entrance only rows with march_show set are listed, which leaves Fire and Feast out.
  open("[]", {{"entrance", 1}});
  EXPECT_EQ(player.text("m_nameTxt") + player.text("m_nameTxt#2"), "ShieldScouts");
  EXPECT_FALSE(player.sees("m_nameTxt#3"));
}

TEST_F(ItemStatusViewTest, ARefusalChangesNothing) {
  // This entry is long over, but a refused request must not clear it. No hint is shown, and the
  // list stays empty.
  game.data.set("toolController", json(R"({"m_statusItems": {"5": {"endTime": 1}}})"));
  fire("open_ItemStatusView");
  refuse("show.status.item", "E1");
  EXPECT_TRUE(game.hints.empty());
  EXPECT_FALSE(player.sees("m_nameTxt"));
  EXPECT_EQ(game.data["toolController"]["m_statusItems"].size(), 1u);
}

}  // namespace
}  // namespace kingdom
