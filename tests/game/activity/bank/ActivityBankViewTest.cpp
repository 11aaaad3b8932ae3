/*
 * Drives the bank screen, where a player pays gold for a product and collects interest day by day.
 * The tests play the server as well: invest.open.ui tells the state, invest.add confirms a
 * purchase and invest.receive a payout. Several of them let an answer come late, get lost or
 * arrive behind another screen, because the same gold must not be paid twice.
 */
#include "CommonLib/LuaCommandBase.h"
#include "GameFixture.h"
#include "screen/game.h"

namespace kingdom {
namespace {

class ActivityBankViewTest : public GameTest {
 protected:
  ActivityBankViewTest() {
    // Product 3 costs exactly the gold the player has and returns 200 + 300 + 400, the 900 that
    // the offer shows.
    game.data = json(R"({"player": {"gold": 500}, "switches": {"bank": true},
      "groups": {"bank": {"3": {"gold": "500", "time": "3", "interest": "200;300;400"}}}})");
    place("Lua_ActivityBank", "m_infoList", {0, 100}, {640, 500});
    place("Lua_ActivityBank", "m_rewardNode", {0, 0}, {640, 500});
    layouts["Lua_ActivityBankCell"].size = Size{640, 100};
  }
  void open(const char* state) {
    fire("open_ActivityBankView");
    reply("invest.open.ui", json(state));
  }
  /// The titles of the days' buttons; "!" marks those that can be pressed.
  std::string buttons() {
    std::string all;
    for (const char* name : {"m_rewardBtn", "m_rewardBtn#2", "m_rewardBtn#3"})
      all += player.text(name) + (player.isEnabled(name) ? "! " : " ");
    return all;
  }
};

TEST_F(ActivityBankViewTest, ThePlayerInvestsAndTakesWhatIsDueEachDay) {
  // Only product 3 has a row in the bank group, so the 4 in both fields must not keep the offer of
  // 3 away.
  open(R"({"id_list": ["3", "4"], "id_table": "4"})");
  EXPECT_TRUE(player.sees("9400564(500, 3, 900)"));
  player.tap("9400565");
  EXPECT_EQ(question(), "9400567(500)");
  game.dialogs.answer(true);
  EXPECT_EQ(lastSent(), json(R"({"id": "3"})"));
  EXPECT_FALSE(player.isEnabled("9400565"));
  // interval_day lies past the last of the three days, yet a fresh purchase opens the first button
  // alone.
  reply("invest.add", json(R"({"id_receive": "0;0;0", "id_table": "3", "interval_day": "7"})"));
  EXPECT_EQ(buttons(), "180014! 180014 180014 ") << "it is the first day";
  player.tap("m_rewardBtn");
  // Positions count from zero. While the request waits, all three buttons are locked, so no second
  // day can be asked for.
  EXPECT_EQ(lastSent(), json(R"({"pos": 0})"));
  EXPECT_EQ(buttons(), "180014 180014 180014 ");
  reply("invest.receive", json(R"({"id_receive": "1;0;0", "gold": "200"})"));
  EXPECT_EQ(buttons(), "180015 180014 180014 ");
  EXPECT_EQ(game.hints.back(), "137452200101134");
  EXPECT_EQ(game.data["player"]["gold"].integer(), 200);
}

TEST_F(ActivityBankViewTest, WhoReadsTheRulesReadsOnWhateverElseIsAskedFor) {
  // The line breaks make the text long enough to be scrolled within the list.
  const std::string rules = "Pay" + std::string(30, '\n') + "and wait";
  game.data.set("texts", {{"9400564", rules}});
  open(R"({"id_list": ["3"]})");
  // Looks the text up afresh at each call, so the comparison holds even if the news makes the
  // screen build it anew.
  const auto place = [&] { return player.find(rules)->convertToWorldSpace({}).y; };
  const double top = place();
  player.drag("m_investNode", {0, 50});
  const double read = place();
  EXPECT_GT(read, top);
  game.notifications.post(askedNews);
  EXPECT_EQ(place(), read);
}

TEST_F(ActivityBankViewTest, AnInvestmentWithoutAnAnswerIsNotPaidTwice) {
  open(R"({"id_list": ["3"]})");
  player.tap("9400565");
  game.dialogs.answer(true);
  // After 16 seconds without an answer the screen asks for the state instead of sending the
  // payment again. The button stays locked until that state tells whether the purchase went
  // through.
  player.tick(16);
  EXPECT_EQ(sent(), "invest.open.ui invest.add invest.open.ui");
  EXPECT_FALSE(player.isEnabled("9400565"));
  reply("invest.open.ui", json(R"({"id_receive": "0;0;0", "id_table": "3", "interval_day": "0"})"));
  EXPECT_EQ(buttons(), "180014! 180014 180014 ");
}

TEST_F(ActivityBankViewTest, WhoComesBackDoesntPayAgainForWhatWasAnsweredLate) {
  open(R"({"id_list": ["3"]})");
  player.tap("9400565");
  game.dialogs.answer(true);
  game.popups.removeAll();
  open(R"({"id_list": ["3"]})");
  player.tick(16);
  EXPECT_EQ(sent(), "invest.open.ui invest.add invest.open.ui invest.open.ui");
  EXPECT_FALSE(player.isEnabled("9400565"));
  // This state still offers the product, and the late confirmation comes after it. The
  // confirmation must win: the next tap may not ask the question again.
  reply("invest.open.ui", json(R"({"id_list": ["3"]})"));
  reply("invest.add", json(R"({"id_receive": "0;0;0", "id_table": "3", "interval_day": "0"})"));
  player.tap("9400565");
  EXPECT_EQ(question(), "");
}

TEST_F(ActivityBankViewTest, WhatWasAnsweredBehindAnotherScreenIsNotPaidAgain) {
  open(R"({"id_list": ["3"]})");
  player.tap("9400565");
  game.dialogs.answer(true);
  // A second opening lies on top when the confirmation arrives; the screen below must have taken
  // it in by the time it shows again.
  open(R"({"id_list": ["3"]})");
  reply("invest.add", json(R"({"id_receive": "0;0;0", "id_table": "3", "interval_day": "0"})"));
  closeTopPopup();
  player.tap("9400565");
  EXPECT_EQ(question(), "");
}

TEST_F(ActivityBankViewTest, AnotherOfferForTheSameGoldIsNotTakenUnasked) {
  game.data["groups"]["bank"].set("4", json(R"({"gold": "500", "time": "30", "interest": "600"})"));
  open(R"({"id_list": ["3"]})");
  player.tap("9400565");
  // Two days pass while the question about product 3 is still open. The new state offers product 4
  // at the same price of 500, so the yes that follows fits neither and must send no invest.add.
  game.clocks.set(1700000000 + 86400 * 2);
  player.tick(1);
  reply("invest.open.ui", json(R"({"id_list": ["4"]})"));
  game.dialogs.answer(true);
  EXPECT_EQ(sent(), "invest.open.ui invest.open.ui");
}

TEST_F(ActivityBankViewTest, MissedDaysCanStillBeTaken) {
  // Day one was missed, day two is taken and day three is still to come; only the missed one can
  // be pressed.
  open(R"({"id_list": ["3"], "id_receive": "0;1;0", "interval_day": "1"})");
  EXPECT_EQ(buttons(), "180014! 180015 180014 ");
  player.tap("m_rewardBtn");
  refuse("invest.receive", "E1");
  EXPECT_EQ(buttons(), "180014! 180015 180014 ");
  player.tap("m_rewardBtn");
  game.popups.removeAll();
  // The gold in the answer is the new total: it replaces the 500 and isn't added to it.
  reply("invest.receive", json(R"({"id_receive": "1;1;0", "gold": "900"})"));
  EXPECT_EQ(game.data["player"]["gold"].integer(), 900) << "also when the player has gone";
}

TEST_F(ActivityBankViewTest, NothingIsSentWithoutProductOrGold) {
  // id_table names a known product, but the empty id_list decides, so there is nothing to ask
  // about.
  open(R"({"id_list": [], "id_table": "3"})");
  player.tap("9400565");
  EXPECT_EQ(question(), "");
  game.popups.removeAll();
  // One less than the price of 500 is enough to get the hint in place of the question.
  game.data["player"].set("gold", 499);
  open(R"({"id_list": ["3"]})");
  player.tap("9400565");
  EXPECT_EQ(game.hints, std::vector<std::string>{"104912"});
}

TEST_F(ActivityBankViewTest, TheCityIsToldWhetherThereIsAnOffer) {
  const auto told = [&](const char* state) {
    fire("data_init_end");
    reply("invest.open.ui", json(state));
    return asked("FunBuildController", "setInvestBankState")[0].flag();
  };
  EXPECT_TRUE(told(R"({"id_list": ["3"], "id_receive": "0"})"));
  EXPECT_FALSE(told(R"({"id_list": [], "id_table": "3"})"));
  game.data.set("switches", Value());
  // Only what is sent with the switch off may count. Other parts may send requests on
  // data_init_end too, hence the search for the name.
  game.server.sent.clear();
  fire("purge_controller");
  fire("data_init_end");
  EXPECT_EQ(sent().find("invest"), std::string::npos);
}

}  // namespace
}  // namespace kingdom
