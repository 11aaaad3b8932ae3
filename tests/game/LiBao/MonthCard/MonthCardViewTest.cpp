/*
 * Plays through the month card screens: the list with its daily claims, the window that offers
 * several cards, the choice of options, and the timed gift window that shows the same cards. Packs
 * supply names and prices, the monthCardOrders events supply the state of each card, and the
 * controller holds that state between windows. The tests therefore load both before they open
 * anything. Server replies are given by hand and time moves by ticks, which lets a test place a
 * reply before or after the change of day.
 */
#include "GameFixture.h"
#include "game/LiBao/LibaoCommonFunc.h"
#include "game/LiBao/MonthCard/MonthCardController.h"
#include "game/utility/gameConst.h"

namespace kingdom {
namespace {

class MonthCardViewTest : public GameTest {
 protected:
  MonthCardViewTest() {
    game.data = json(R"({
      "player": {"tomorrow_time": 1700000060},
      "texts": {"101024": "Left", "101245": "Buy {0}", "107516": "Claim", "108591": "Choose", "9450000": "Option {0}"},
      "rows": {"11": {"name": "Log", "icon": "log"}, "12": {"name": "Ore", "icon": "ore.png"}},
      "items": {"11": {"name": "Log", "count": 0}, "12": {"name": "Ore"}},
      "monthCards": {"run": {"buy": true}, "week": {}, "weekly": {}, "free": {}},
      "packs": [
        {"id": "run", "type": "5", "popup": 1, "group": "r", "name": "Run", "dollar": "4", "gift_show": "11|2"},
        {"id": "week", "type": "5", "popup": 1, "group": "w", "name": "Week", "dollar": "1", "gift_show": "1|500"},
        {"id": "weekly", "type": "5", "popup": 1, "group": "w", "name": "Weekly", "dollar": "2", "gift_show": "12"},
        {"id": "free", "type": "5", "popup": 1, "group": "f", "name": "Free", "dollar": "9", "gift_show": "11|7;12|9"}]
    })");
    // The list is exactly four cells of 252 high, so all rows of the fixture's four cards are on
    // screen and can be tapped without scrolling.
    place("MonthCardView_new", "m_listNode", {0, 0}, {640, 252 * 4});
    layouts["MonthCardBuyCell_new"].size = Size{640, 252};
    place("MonthCardBuyCell_new", "m_btnReward", {400, 20}, {200, 60});
    place("MonthCardBuyCell_new", "m_lblTime", {410, 40}, {});
    place("MonthCardShowView", "m_infoList", {60, 300}, {520, 400});
    place("lua_LibaoGroupMoreListView", "m_infoList", {60, 150}, {520, 650});
    layouts["Lua_GoldMoreInfoCell"].size = Size{514, 74};
    place("lua_LibaoGroupMoreListView", "m_buildBG", {20, 100}, {600, 740});
    place("RewardListShowView", "m_pTableView1", {40, 400}, {550, 250});
    engine.setScreenSize({640, 1200});
    fire("onPush_insertNewLibao", game.data["packs"].copy());
  }
  // Loads the cards and opens the list. With isShared set, week and weekly, both of group w, stand
  // in one row; otherwise each has its own. The switch is set before the window is built because
  // the rows depend on it.
  void open(bool isShared) {
    game.data.set("switches", {{"new_weeklycard", isShared}});
    fire("monthCardOrders", json(R"({"monthLyCards": [
        {"itemId": "run", "available": "1", "times": "3", "count": "30", "reward": [{"type": 7, "value": {"id": "11", "num": 2}}]},
        {"itemId": "week", "count": "7"}, {"itemId": "weekly", "count": "7", "reward": [{"type": 5, "value": 500}]},
        {"itemId": "free", "count": "30", "options": [[{"type": 7, "value": {"id": "11", "num": 7}}],
                                                      [{"type": 7, "value": {"id": "12", "num": 9}}]]}]})"),
         "initMonthLyCards");
    fire("monthCardOrders", {}, "MonthCardView");
  }
  Value paid() const { return asked("LuaController", "callPayment"); }
  // The third argument of the log call is itself JSON in a text, so it is parsed once more to
  // reach its fields.
  Value lastLog() const { return json(asked("LogController", "postEventLogWithJstr")[2].text()); }
};

TEST_F(MonthCardViewTest, TodaysRewardIsClaimedOnceAndAgainTomorrow) {
  open(true);
  // Of 30 days 3 are claimed, which leaves 27.
  EXPECT_EQ(player.text("m_lblTitle1") + player.text("m_goldLabel") + player.text("m_lblTitleRemain"), "Run2Left:27");
  player.tap("Claim");
  EXPECT_FALSE(player.isEnabled("m_btnReward"));
  EXPECT_EQ(sent(), "mCard.reward");
  EXPECT_EQ(lastSent(), json(R"({"itemId": "run"})"));
  reply("mCard.reward", json(R"({"reward": [{"type": 7, "value": {"id": "11", "num": 2}}]})"));
  EXPECT_EQ(game.data["items"]["11"]["count"], Value(2));
  EXPECT_EQ(game.data["monthCards"]["run"]["times"], Value(1)) << "the game's own record follows";
  const auto claimed = [&] { return MonthCardController::getInstance().card("run").isAccepted; };
  EXPECT_TRUE(claimed());
  EXPECT_TRUE(player.sees("00:01:00"));
  player.tick(59);
  EXPECT_TRUE(claimed());
  // 59 and 2 seconds make 61, just past tomorrow_time, which lies 60 seconds after the start. The
  // day changes and the card can be claimed again with the window still open.
  player.tick(2);
  EXPECT_FALSE(claimed());
  player.tap("Claim");
  EXPECT_EQ(sent(), "mCard.reward mCard.reward");
}

TEST_F(MonthCardViewTest, ARefusedClaimCanBeTriedAgain) {
  open(true);
  player.tap("Claim");
  // A refusal must undo the lock that the tap put on the button, and must not count a day: times
  // stays at 3.
  refuse("mCard.reward", "E1");
  EXPECT_EQ(game.hints.back(), "E1");
  EXPECT_TRUE(player.isEnabled("m_btnReward"));
  EXPECT_EQ(MonthCardController::getInstance().card("run").times, 3);
}

TEST_F(MonthCardViewTest, ADayThatBeganLongAgoIsClaimedOnlyOnce) {
  open(true);
  game.popups.removeAll();
  // The stored tomorrow_time is now three days and ten seconds old. The next change of day has to
  // be worked out in whole days from it; taking the old value as it is would reset the claim at
  // once and allow a second one.
  game.clocks.set(1700000060 + 3 * 86400 + 10);
  fire("monthCardOrders", {}, "MonthCardView");
  player.tap("Claim");
  reply("mCard.reward");
  player.tick(5);
  EXPECT_TRUE(MonthCardController::getInstance().card("run").isAccepted);
  // Ten seconds of the day had passed and five more follow, so 86400 - 15 = 86385 seconds remain,
  // which is 23:59:45. One second less is accepted as well.
  EXPECT_TRUE(player.sees("23:59:44") || player.sees("23:59:45"));
}

TEST_F(MonthCardViewTest, AClaimOfYesterdayLeavesTodaysReward) {
  open(true);
  player.tick(59);
  player.tap("Claim");
  // The request goes out one second before the day changes and its answer comes one second after.
  // The answer still counts a day, from 3 to 4, but must not mark the new day as claimed.
  player.tick(2);
  reply("mCard.reward");
  EXPECT_EQ(MonthCardController::getInstance().card("run").times, 4);
  player.tap("Claim");
  EXPECT_EQ(sent(), "mCard.reward mCard.reward");
}

TEST_F(MonthCardViewTest, OneOfSeveralCardsIsChosenInAWindow) {
  open(true);
  EXPECT_EQ(player.text("m_lblTitle1#3") + player.text("m_goldLabel#3"), "Week500") << "the cheapest shows its face";
  player.tap("Choose");
  EXPECT_EQ(player.text("m_buyButton"), "Buy $1");
  player.tap("Weekly");
  EXPECT_EQ(player.text("m_nameLabel"), "Resource 5");
  // Two taps in a row must lead to one payment, as the first is still being handled.
  player.tap("Buy $2");
  player.tap("Buy $2");
  EXPECT_EQ(game.callsOf("LuaController", "callPayment").size(), 1u);
  EXPECT_EQ(paid(), json(R"(["weekly"])"));
  EXPECT_EQ(lastLog()["pos"].text(), "6");
  player.tick(0.2);
  EXPECT_FALSE(player.isEnabled("m_buyButton")) << "it runs now";
  // week was not bought itself, but it belongs to the same group as weekly, so its button is off
  // too.
  player.tap("Week");
  EXPECT_FALSE(player.isEnabled("m_buyButton")) << "only one of them can run";
  player.tap("m_closeBtn");
  EXPECT_FALSE(player.sees("Choose"));
  EXPECT_TRUE(player.sees("Weekly"));
}

TEST_F(MonthCardViewTest, OfManyCardsTheNeighboursOfTheChosenOneCanBeReached) {
  open(true);
  openWindow("game.LiBao.MonthCard.MonthCardShowView", {{"cards", json(R"(["free", "weekly", "run", "week"])")}});
  EXPECT_EQ(player.text("m_buyButton"), "Buy $1");
  EXPECT_EQ(player.text("m_btn1"), "Weekly");
  // The same button names Weekly first and Free after it has been pressed, so the buttons follow
  // the chosen card.
  player.tap("m_btn1");
  EXPECT_EQ(player.text("m_buyButton"), "Buy $2");
  player.tap("m_btn1");
  EXPECT_EQ(player.text("m_titleLabel") + player.text("m_buyButton"), "FreeBuy $9");
}

TEST_F(MonthCardViewTest, NewsOfACardLeaveTheListWhereItIs) {
  // The list shrinks from 400 to 50 high so that the drag has something to scroll. This has to
  // happen before the window is built from the layout.
  place("MonthCardShowView", "m_infoList", {60, 300}, {520, 50});
  open(true);
  openWindow("game.LiBao.MonthCard.MonthCardShowView", {{"cards", json(R"(["run", "weekly"])")}});
  player.drag("m_infoList", {0, 20});
  // The position on screen is kept rather than the one within the list, since scrolling shows only
  // in the former.
  const double place = player.find("m_nameLabel")->convertToWorldSpace({}).y;
  game.notifications.post(GOLDEXCHANGE_SHOW_COMMAND, "run");
  EXPECT_EQ(player.find("m_nameLabel")->convertToWorldSpace({}).y, place);
}

TEST_F(MonthCardViewTest, EachCardMayHaveARowOfItsOwn) {
  open(false);
  // In a row of its own the card is paid straight from the list, without the window for choosing.
  player.tap("Buy $1");
  EXPECT_EQ(paid(), json(R"(["week"])"));
  player.tap("Run");
  EXPECT_EQ(player.text("X2") + player.text("9400842"), "X29400842") << "what it pays a day";
  EXPECT_EQ(lastLog()["pos"].text(), "1");
  game.popups.removeLast();
  const std::size_t logs = game.callsOf("LogController", "postEventLogWithJstr").size();
  player.tap("Free");
  EXPECT_TRUE(player.sees("Ore"));
  EXPECT_EQ(game.callsOf("LogController", "postEventLogWithJstr").size(), logs) << "options are no details";
}

TEST_F(MonthCardViewTest, ACardWithOptionsIsBoughtWithTheChosenOne) {
  open(false);
  player.tap("Buy $9");
  EXPECT_EQ(player.text("X7") + player.text("X9"), "X7X9");
  player.tap("Ore");
  player.tap("m_costBtn");
  // The payment counts options from 0, so Ore, the second, is sent as 1. The controller counts
  // from 1 and holds 2 for the same choice once the purchase is through.
  EXPECT_EQ(paid(), json(R"(["free", 1])"));
  openWindow("game.LiBao.MonthCard.MonthCardGroupListView", {{"packId", "free"}, {"isForSale", true}});
  EXPECT_FALSE(player.isEnabled("m_costBtn")) << "it is being paid";
  game.popups.removeLast();
  // isOptions is 1 and pos is 6, joined here to "16".
  EXPECT_EQ(lastLog()["isOptions"].text() + lastLog()["pos"].text(), "16");
  player.tick(0.2);
  EXPECT_EQ(MonthCardController::getInstance().card("free").index, 2u);
  EXPECT_EQ(player.text("m_goldLabel") + player.text("m_lblTitleRemain"), "9Left:30");
}

TEST_F(MonthCardViewTest, ACardIsNotSoldAgainWhileItsOptionsAreLookedAt) {
  open(false);
  player.tap("Buy $9");
  EXPECT_TRUE(player.sees("m_costBtn"));
  fire("monthCardOrders", "free", "updateBuyCard");  // an earlier payment has come through
  EXPECT_TRUE(player.sees("Option #2"));
  // The options stay readable while the button goes, because the card has become a bought one
  // behind the open window.
  EXPECT_FALSE(player.sees("m_costBtn"));
}

class TimeRewardViewTest : public MonthCardViewTest {
 protected:
  // Opening the list loads the cards; it is closed again since the controller keeps them for the
  // window under test.
  TimeRewardViewTest() {
    open(true);
    game.popups.removeAll();
    game.data.set("loginRewards", json(R"({"timed": "goods,11,3|goods,12,1", "nextTimed": 1700000030})"));
    layouts["Lua_TimeRewardView"].size = Size{640, 700};
    place("Lua_TimeRewardView", "m_touchNode", {20, 20}, {600, 660});
    place("Lua_TimeRewardView", "m_listNode", {62, 300}, {516, 250});
    layouts["Lua_TimeRewardMonthCell"].size = Size{516, 250};
  }
};

TEST_F(TimeRewardViewTest, TheGiftWaitsForItsTime) {
  fire("open_BigSellView");
  EXPECT_EQ(player.text("m_nameLabel") + player.text("m_numLabel"), "LogX3");
  EXPECT_EQ(player.text("m_rwdBtn"), "00:00:30");
  player.tap("m_rwdBtn");
  // A tap during the countdown must not start the claim; 30 seconds later the same gift can be
  // taken.
  EXPECT_EQ(game.callsOf("PortActController", "startTimeRwd").size(), 0u);
  player.tick(30);
  player.tap("180153");
  EXPECT_EQ(game.data["items"]["11"]["count"], Value(3));
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(TimeRewardViewTest, CardsTurnByThemselvesUnlessAFingerTurnsThem) {
  fire("open_BigSellView");
  const auto card = [&] { return player.text("m_lblTitle1"); };
  EXPECT_EQ(card(), "Run");
  player.tick(4.3);
  EXPECT_EQ(card(), "Free");
  player.tick(3);
  player.drag("Free", {-300, 0});
  // Six seconds have passed since the turn to Free, longer than the 4.3 that were enough for a
  // turn before. Week still stands because the drag started the wait again; another 1.5 seconds
  // make it 4.5 and bring Run back.
  player.tick(3);
  EXPECT_EQ(card(), "Week") << "the wait begins anew";
  player.tick(1.5);
  EXPECT_EQ(card(), "Run");
}

TEST_F(TimeRewardViewTest, ACardWithOptionsIsOnlyLookedAtHere) {
  fire("open_BigSellView");
  player.tick(4.3);
  player.tap("Free");
  EXPECT_EQ(lastLog()["pos"].text(), "2");
  EXPECT_TRUE(player.sees("Option #2"));
  EXPECT_FALSE(player.sees("m_costBtn"));
  // Closes the options with a tap beside them, so that the next tap reaches the window below.
  player.tapAt({5, 5});
  player.tap("m_goBtn");
  EXPECT_EQ(game.popups.top()->getName(), "MonthCardView") << "the game's own, while the layer's is off";
}

TEST_F(TimeRewardViewTest, ThereMayBeNoCards) {
  fire("monthCardOrders", json(R"({"monthLyCards": []})"), "initMonthLyCards");
  fire("open_BigSellView");
  EXPECT_FALSE(player.sees("m_lblTitle1"));
  // This is the centre of the 640 by 1200 screen. The window must take the tap and stay open even
  // with no card to show.
  player.tapAt({320, 600});
  EXPECT_EQ(game.popups.size(), 1u);
}

}  // namespace
}  // namespace kingdom
