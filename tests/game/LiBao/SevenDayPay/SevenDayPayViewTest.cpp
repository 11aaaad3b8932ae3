/*
 * Drives a shop panel from outside: the tests tap, drag, let time pass and answer its requests,
 * then read the screen, the calls made and the game data. The first fixture supplies data, layouts
 * and the plain page; the second builds on it to reach the page with the ring of prizes. Opening
 * the panel and changing to the second tab each send a request of their own, so each needs an
 * answer before there is anything to check.
 */
#include "GameFixture.h"

namespace kingdom {
namespace {

class SevenDayPayViewTest : public GameTest {
 protected:
  SevenDayPayViewTest() {
    // A prize's name may be the key of a text: "log_n" with num1 7 comes out as "7 logs", while
    // "Haste" has no text and is shown as it stands.
    game.data = json(R"({
      "player": {"gold": 5},
      "texts": {"9000026": "In ", "9000028": "Day {0}", "9400599": "Draws {0}", "9400596": "{0} won {1}", "log_n": "{0} logs"},
      "rows": {"99032": {"k4": "1"}, "11": {"name": "Log"}, "12": {"name": "Ore"}, "13": {"name": "Hay"}},
      "items": {"11": {}, "12": {}, "13": {}},
      "groups": {"luck_draw": {
        "a": {"id": "a", "color": "3", "icon": "logs", "name": "log_n", "description": "wood", "num1": "7"},
        "b": {"id": "b", "color": "4", "icon": "haste", "name": "Haste", "description": "fast"}}}
    })");
    // Without this stored switch the panel opens but stays empty and sends nothing.
    engine.defaults.setStringForKey("sevenDayPay.isOpen", "1");
    const char* view = "Lua_SevenDayPayView";
    layouts[view].size = Size{640, 852};
    place(view, "m_oldPageNode", {320, 0}, {});
    place(view, "m_listNode1", {0, 0}, {640, 580});
    for (const char* part : {"m_stageNode1", "m_stageNode2", "m_stageNode3"}) {
      place(view, part, {0, 600}, {60, 60});
      layouts[view].places[part].parent = "m_oldPageNode";
    }
    for (int i = 1; i <= 3; ++i) {
      const std::string number = std::to_string(i);
      place(view, ("m_stageBtn" + number).c_str(), {0, 0}, {60, 60});
      layouts[view].places["m_stageBtn" + number].parent = "m_stageNode" + number;
      place(view, ("m_tabBtn" + number).c_str(), {200.0 * i - 190, 780}, {180, 60});
    }
    place(view, "m_stageListNode", {0, 520}, {640, 230});
    place(view, "m_btnBuy", {20, 450}, {200, 50});
    layouts[view].places["m_btnBuy"].parent = "m_rotateNode";
    place(view, "m_btnDrawReward", {300, 450}, {200, 50});
    place("Lua_SevenDayPayCell", "m_btnReward", {60, 10}, {200, 50});
    layouts["Lua_SevenDayPayCell"].size = Size{320, 195};
    layouts["Lua_SevenDayPayCell"].places["m_goodNumTxt1"].parent = "m_goodsNode1";
    layouts["Lua_SevenDayPayNewCell"].size = Size{640, 230};
  }
  // The values are text and follow from the stage: stage 3 gives id "t3" and exchangeid "pack3",
  // so a payment for "pack3" proves that tier 3 was bought. Items are separated by bars, each
  // starting with the id of a row; an empty string makes a tier without items.
  static Value tier(int stage, const char* item, int gold = 0) {
    const std::string number = std::to_string(stage);
    return {{"id", "t" + number},
            {"stage", number},
            {"name", "Tier " + number},
            {"price", "9" + number},
            {"dollar", number},
            {"product_id", ""},
            {"exchangeid", "pack" + number},
            {"gold_doller", std::to_string(gold)},
            {"item", item},
            {"percent", "50"}};
  }
  // The parameter hides the fixture's method of the same name, hence the explicit this.
  void answer(Value reply) { this->reply("sevenday.info", std::move(reply)); }
  // bought becomes curstage and wait the countdown in seconds. Tier 2 has no items but the most
  // gold, so a sum that includes it shows at once.
  void openPlain(int bought, int wait = 0) {
    fire("onOpen_SevenDayPayView");
    answer({{"countdown", std::to_string(wait)},
            {"curstage", std::to_string(bought)},
            {"datas", Value::list({tier(1, "11;1", 100), tier(2, "", 900), tier(3, "11;3|12;4"), tier(4, "13;5")})},
            {"can_receive_reward", "t1;t3"},
            {"receive_reward", ""}});
  }
  Value paidFor() const { return asked("PayController", "callPayment")[0].getProperty("id"); }
};

TEST_F(SevenDayPayViewTest, ItIsAnEmptyPanelUntilItIsSwitchedOn) {
  engine.defaults.deleteValueForKey("sevenDayPay.isOpen");
  fire("onOpen_SevenDayPayView");
  EXPECT_EQ(game.popups.size(), 1u);
  EXPECT_EQ(sent(), "");
  EXPECT_FALSE(player.sees("m_tabBtn1"));
}

TEST_F(SevenDayPayViewTest, TiersAreBoughtOneAfterAnother) {
  // 3725 seconds are 1 hour, 2 minutes and 5 seconds. Until they have passed, the next tier cannot
  // be bought.
  openPlain(2, 3725);
  EXPECT_EQ(lastSent(), json(R"({"page": 0})"));
  // Three of the four tiers have items: the gold stays 100 without the 900 of tier 2, and three
  // times 50 percent makes 150. The second button therefore belongs to tier 3.
  EXPECT_EQ(player.text("m_goldLabel1") + " " + player.text("m_percentTxt12"), "100 150%") << "of those with items";
  EXPECT_FALSE(player.sees("Tier 2"));
  EXPECT_TRUE(player.sees("In 01:02:05"));
  EXPECT_FALSE(player.isEnabled("m_btnReward#2"));
  player.tick(3726);
  EXPECT_FALSE(player.sees("In 00:00:00"));
  player.tap("m_btnReward#2");
  player.tap("m_btnReward#2");
  EXPECT_EQ(paidFor(), Value("pack3"));
  EXPECT_EQ(game.callsOf("PayController", "callPayment").size(), 1u);
  game.notifications.post("SevenDayPayFinish");
  EXPECT_EQ(question(), "E100076");
  EXPECT_EQ(sent(), "sevenday.info sevenday.info");
  EXPECT_FALSE(player.sees("m_listNode1")) << "until the page tells what has been bought";
  player.tick(16);
  EXPECT_EQ(sent(), "sevenday.info sevenday.info sevenday.info") << "the answer is lost";
}

TEST_F(SevenDayPayViewTest, ChestsOnTheWayOpenWithTheirTier) {
  openPlain(1);
  // The chest stands for stage 3, so it is put three sevenths along 500 units that begin at -300,
  // at about -85.7, although it is only the second chest.
  EXPECT_EQ(player.find("m_stageNode2")->getPositionX(), 500.0 * 3 / 7 - 300);
  EXPECT_FALSE(player.sees("m_stageNode3"));
  // Only tier 1 is bought, so the chest of tier 3 merely shows its contents; the chest of tier 1
  // is really claimed.
  player.tap("m_stageBtn2");
  EXPECT_EQ(lastSent(), json(R"({"id": "t3"})"));
  // The entry of type 99 has no value and must not keep the others from being shown.
  reply(
      "sevenday.look.reward",
      json(
          R"({"reward_arr": [{"type": 0, "value": 50}, {"type": 7, "value": {"id": "12", "num": 2}}, {"type": 99}]})"));
  EXPECT_EQ(player.text("150827 x50") + player.text("Ore x2"), "150827 x50Ore x2");
  game.popups.removeLast();
  player.tap("m_stageBtn1");
  EXPECT_EQ(sent(), "sevenday.info sevenday.look.reward sevenday.reward");
  EXPECT_EQ(lastSent(), json(R"({"id": "t1", "page": 0})"));
  reply("sevenday.reward", json(R"({"infoDic": {"id": "t1"}, "reward": [{"type": 5, "value": 3, "total": 8}]})"));
  EXPECT_TRUE(player.sees("m_stageOpenNode1"));
  EXPECT_EQ(game.data["player"]["gold"], Value(8));
}

class LuckyDrawTest : public SevenDayPayViewTest {
 protected:
  void open(int draws, int bought = 1) {
    fire("onOpen_SevenDayPayView");
    answer({{"datas", Value::list({tier(1, "11;1")})}});
    player.tap("m_tabBtn2");
    EXPECT_EQ(lastSent(), json(R"({"page": 1})"));
    answer(page(draws, bought));
  }
  static Value page(int draws, int bought = 1) {
    Value ring = Value::list();
    for (int i = 0; i < 10; ++i) ring.add({{"id", i == 2 ? "a" : i == 5 ? "b" : "c"}});
    // The new Value shares its contents with the entry, so setting it here changes the ring.
    Value(ring[5]).set("buff", "1");
    return {{"drawcount", std::to_string(draws)},
            {"curstage", std::to_string(bought)},
            {"datas", Value::list({tier(1, "11;1"), tier(2, "11;2|12;2|13;2", 70), tier(3, "13;3")})},
            {"luckdrawcofig", ring},
            {"drawhistory", json(R"([{"id": "a", "time": "1", "name": "x", "alliancename": "ABC", "rolename": "Ann"},
                                     {"id": "b", "time": "1", "name": "x", "rolename": "Bob"}])")}};
  }
};

TEST_F(LuckyDrawTest, WhatIsWonBelongsToThePlayerAtOnceAndIsShownWhenTheLightStands) {
  open(2);
  EXPECT_EQ(player.text("m_leftTimeLbl"), "Draws 2");
  player.tap("m_btnDrawReward");
  EXPECT_FALSE(player.isEnabled("m_btnDrawReward"));
  // The server's count is taken as it comes: the label falls from 2 to 0, not to 1.
  reply("sevenday.lucky.draw",
        json(R"({"id": "a", "drawcount": "0", "reward": [{"type": "5", "value": 1, "total": "1200"}]})"));
  // The total replaces the 5 gold of the start; adding the value would give 6.
  EXPECT_EQ(game.data["player"]["gold"], Value(1200));
  EXPECT_EQ(player.text("m_leftTimeLbl"), "Draws 0");
  // Neither the tab nor the purchase takes effect while the light runs. The reward flies later
  // too, though the gold is already counted.
  player.tap("m_tabBtn1");
  player.tap("m_btnBuy");
  EXPECT_EQ(game.callsOf("PayController", "callPayment").size(), 0u) << "all waits for the light";
  EXPECT_TRUE(player.sees("m_rotateNode"));
  EXPECT_EQ(game.callsOf("PortActController", "flyReward").size(), 0u);
  player.tick(6);
  EXPECT_EQ(game.callsOf("PortActController", "flyReward").size(), 1u);
  EXPECT_FALSE(player.isEnabled("m_btnDrawReward"));
  player.tick(2);
  player.tap("m_tabBtn1");
  EXPECT_FALSE(player.sees("m_rotateNode"));
}

TEST_F(LuckyDrawTest, WhoLooksAtAnotherPageMeanwhileIsShownThePrizeThere) {
  open(1);
  player.tap("m_btnDrawReward");
  player.tap("m_tabBtn1");
  // The page was left before the answer came, so there is no light to wait for and the reward
  // flies without any time passing.
  reply("sevenday.lucky.draw", json(R"({"id": "a", "drawcount": "0", "reward": [{"type": "5", "value": 1}]})"));
  EXPECT_EQ(game.callsOf("PortActController", "flyReward").size(), 1u);
  player.tap("m_tabBtn2");
  EXPECT_EQ(player.text("m_leftTimeLbl"), "Draws 0");
}

TEST_F(LuckyDrawTest, AWonEffectIsExplainedAndRunsOnItsPlace) {
  open(1);
  player.tap("m_btnDrawReward");
  // A refusal has to free the button, or the second draw could not be made.
  refuse("sevenday.lucky.draw", "E1");
  player.tap("m_btnDrawReward");
  reply("sevenday.lucky.draw", json(R"({"id": "b", "drawcount": "1", "buff": {"endTime": "1700000100000"}})"));
  player.tick(8);
  EXPECT_EQ(player.text("m_labelTitle"), "Haste");
  game.popups.removeLast();
  player.tick(3);
  EXPECT_TRUE(player.isEnabled("m_btnDrawReward"));
  // Eleven of about a hundred seconds have passed, which leaves some 89, or 00:01:29; up to two
  // seconds less are accepted.
  EXPECT_TRUE(player.sees("00:01:28") || player.sees("00:01:29") || player.sees("00:01:27"));
  player.tick(100);
  EXPECT_FALSE(player.sees("00:00:00"));
}

TEST_F(LuckyDrawTest, AFingerTurnsToAnotherTier) {
  open(0);
  const auto price = [&] { return player.text("m_newPriceLabel"); };
  EXPECT_EQ(price(), "$2") << "the current one";
  EXPECT_TRUE(player.isEnabled("m_btnBuy"));
  EXPECT_EQ(player.text("70") + player.text("Ore"), "70Ore");
  // Gold, Log and Ore take the three places, so Hay is left out.
  EXPECT_FALSE(player.sees("Hay")) << "there is room for three";
  // A drag by a fifth of the width, 128 units, keeps the tier; one by two fifths, 256 units, turns
  // to the next.
  player.drag("m_stageListNode", {-640 * 0.2, 0});
  EXPECT_EQ(price(), "$2");
  player.drag("m_stageListNode", {-640 * 0.4, 0});
  EXPECT_EQ(price(), "$3");
  // Tier 3 can be looked at, but tier 2 has to be bought first.
  EXPECT_FALSE(player.isEnabled("m_btnBuy"));
  player.tick(1);
  player.drag("m_stageListNode", {640 * 0.4, 0});
  player.tick(1);
  player.tap("m_btnBuy");
  EXPECT_EQ(paidFor(), Value("pack2"));
  player.drag("m_stageListNode", {640 * 0.4, 0});
  EXPECT_EQ(player.text("m_btnBuy"), "180015");
}

TEST_F(LuckyDrawTest, WhatWasJustPaidIsNotSoldBeforeTheServerHasTold) {
  open(0);
  player.tap("m_btnBuy");
  game.notifications.post("SevenDayPayFinish");
  // With the answer refused, the next tier is unknown, so both pages hide their offers until each
  // has a new answer. The one for this page then says that stage 2 is bought, and tier 3 is
  // offered.
  refuse("sevenday.info", "E1");
  EXPECT_FALSE(player.sees("m_btnBuy"));
  game.dialogs.answer(true);
  player.tap("m_tabBtn1");
  EXPECT_FALSE(player.sees("m_listNode1")) << "it may have been there";
  answer({{"datas", Value::list({tier(1, "11;1")})}});
  player.tap("m_tabBtn2");
  answer(page(0, 2));
  EXPECT_EQ(player.text("m_newPriceLabel"), "$3");
}

TEST_F(LuckyDrawTest, ADrawWithoutAnAnswerIsNotMadeTwice) {
  open(1);
  player.tap("m_btnDrawReward");
  // The server may have counted the draw although its answer is lost. So the page is asked for
  // instead of repeating the draw, and the button stays off until the page tells the count.
  player.tick(16);
  EXPECT_EQ(sent(), "sevenday.info sevenday.info sevenday.lucky.draw sevenday.info");
  EXPECT_FALSE(player.isEnabled("m_btnDrawReward"));
  answer(page(0));
  EXPECT_EQ(player.text("m_leftTimeLbl"), "Draws 0");
}

TEST_F(LuckyDrawTest, EachWinnerRunsThroughTheStripOnce) {
  open(0);
  const auto isTold = [&](const char* text) { return player.sees(text); };
  // The first winner needs a moment to come into sight: nothing after 3 seconds, Ann after 5, Bob
  // by 19.
  player.tick(3);
  EXPECT_FALSE(isTold("<ABC>Ann won 7 logs"));
  player.tick(2);
  EXPECT_TRUE(isTold("<ABC>Ann won 7 logs"));
  player.tick(14);
  EXPECT_TRUE(isTold("Bob won Haste"));
  player.tick(10);
  // The new page brings the same two winners, who must not start the strip again.
  game.notifications.post("SevenDayPayFinish");
  answer(page(0));
  player.tick(20);
  EXPECT_FALSE(player.sees("m_tipsRollNode"));
}

TEST_F(LuckyDrawTest, APageWithoutPrizesIsAPlainOne) {
  fire("onOpen_SevenDayPayView");
  answer({{"datas", Value::list({tier(1, "11;1")})}});
  player.tap("m_tabBtn2");
  answer({{"datas", Value::list({tier(1, "11;1")})}});
  EXPECT_TRUE(player.sees("m_oldPageNode"));
  // A tab that was opened without a ring stays plain even when a later answer brings one.
  game.notifications.post("SevenDayPayFinish");
  answer(page(1));
  EXPECT_FALSE(player.sees("m_rotateNode"));
}

}  // namespace
}  // namespace kingdom
