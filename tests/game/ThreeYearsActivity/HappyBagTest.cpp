/*
 * Tests the lucky bag popup from the outside: a test feeds server replies, taps buttons and reads
 * labels, questions, sent commands and item counts. The constructor opens the popup, so a test
 * starts with luckyBag.info sent and not yet answered. What was opened outlives the popup, which
 * lets a reward arrive after the popup is closed.
 */
#include "CommonLib/LuaCommandBase.h"
#include "GameFixture.h"
#include "game/ThreeYearsActivity/ActivityTYController.h"

namespace kingdom {
namespace {

class HappyBagTest : public GameTest {
 protected:
  HappyBagTest() {
    game.clocks.setServer(1000);
    // Places and data have to be set before the popup is opened below, since it is built from
    // them.
    place("ActivityThreeYearPopupView", "m_touchNode", {20, 200}, {600, 500});
    place("ActivityThreeYearPopupView", "m_getButton", {100, 250}, {100, 40});
    place("ActivityThreeYearPopupView", "m_refreshButton", {250, 250}, {100, 40});
    place("ActivityThreeYearPopupView", "m_randomButton", {400, 250}, {100, 40});
    game.data = json(R"({"player": {"gold": 100}, "rows": {"200101": {"name": "Chest"}, "200102": {"name": "Key"}},
      "items": {"200101": {"count": 0}, "200102": {"count": 0}},
      "rewards": {"r1": [{"type": 7, "value": {"id": 200101, "num": 2}}, {"type": 7, "value": {"id": 200102, "num": 1}}],
                  "r2": [{"type": 7, "value": {"id": 200102, "num": 9}}]}})");
    fire("open_LuckyBagView");
  }
  // endTime is in server seconds, against a clock set to 1000: bag(1250) leaves 250 seconds to
  // wait, bag(0) none.
  static Value bag(int endTime, const char* reward = "r1;1") {
    return {{"itemid", Value::list({reward})}, {"endtime", endTime}, {"rate", 1}, {"cost", 100}, {"refreshgold", 5}};
  }
};

TEST_F(HappyBagTest, WaitingCanBeShortenedForGold) {
  EXPECT_FALSE(player.isEnabled("m_getButton")) << "nothing is known yet";
  reply("luckyBag.info", bag(1250));
  // One gold buys up to 100 seconds: the 250 left cost 3, and after 51 seconds the remaining 199
  // cost 2.
  EXPECT_EQ(player.text("m_CostGoldlbl"), "3");
  player.tick(51);
  EXPECT_EQ(player.text("m_CostGoldlbl"), "2");
  player.tap("m_getButton");
  EXPECT_EQ(question(), "152624(2)");
  game.dialogs.answer(false);
  EXPECT_TRUE(player.isEnabled("m_getButton"));
  // 51 + 201 seconds are more than 250, so opening is free now. The second tap finds an opening
  // under way and sends nothing.
  player.tick(201);
  EXPECT_FALSE(player.sees("m_goldIcon"));
  player.tap("m_getButton");
  player.tap("m_getButton");
  EXPECT_EQ(sent(), "luckyBag.info luckyBag.openLuckyBag") << "without a question";
}

TEST_F(HappyBagTest, OpeningBringsWhatWasShown) {
  reply("luckyBag.info", bag(0));
  player.tick(1);
  player.tap("m_getButton");
  refuse("luckyBag.openLuckyBag", "E1");
  EXPECT_TRUE(player.isEnabled("m_getButton"));
  player.tap("m_getButton");
  game.popups.removeAll();
  // The reply already carries another bag, r2. What is booked is r1, which was on show at the tap,
  // although the popup is gone.
  reply("luckyBag.openLuckyBag", bag(0, "r2;0"));
  EXPECT_EQ(game.data["items"]["200101"]["count"], 2);
  EXPECT_EQ(game.data["items"]["200102"]["count"], 1);
}

TEST_F(HappyBagTest, WhatIsOpenedBeforeItsDetailsAreKnownFollowsThem) {
  reply("luckyBag.info", bag(0, "r2;0"));
  player.tap("m_getButton");
  game.popups.removeAll();
  reply("luckyBag.openLuckyBag", bag(0));
  // The details of r2 come with a tick, so nothing can be booked yet; the 9 keys follow once they
  // are known.
  EXPECT_EQ(game.data["items"]["200102"]["count"], 0);
  player.tick(1);
  EXPECT_EQ(game.data["items"]["200102"]["count"], 9);
}

TEST_F(HappyBagTest, NobodyPaysForABagThatHeHasNotSeen) {
  reply("luckyBag.info", bag(1250));
  player.tap("m_getButton");
  EXPECT_EQ(question(), "152624(3)");
  // The bag changes while the question for 3 gold is open. Agreeing to the old price leads to a
  // new question: 29800 - 1000 = 28800 seconds cost 288.
  ActivityTYController::getInstance().drawBag();
  EXPECT_FALSE(player.isEnabled("m_getButton"));
  reply("luckyBag.flushLuckyBag", bag(29800));
  game.dialogs.answer(true);
  EXPECT_EQ(question(), "152624(288)");
  game.dialogs.answer(false);

  game.popups.removeAll();
  fire("open_LuckyBagView");
  refuse("luckyBag.info", "E1");
  for (const char* button : {"m_getButton", "m_refreshButton", "m_randomButton"})
    EXPECT_FALSE(player.isEnabled(button)) << "what is known may be of another player";
}

TEST_F(HappyBagTest, WhoOpensItAgainAsksAgain) {
  game.popups.removeAll();
  fire("open_LuckyBagView");
  EXPECT_EQ(sent(), "luckyBag.info luckyBag.info") << "the first question may be lost";
}

TEST_F(HappyBagTest, AGiftIsExplainedAsLongAsTheFingerRestsOnIt) {
  place("ActivityThreeYearPopupView", "m_listNode", {50, 400}, {540, 80});
  place("ActivityThreeYearPopupView", "m_iconListNode", {50, 400}, {540, 80});
  game.popups.removeAll();
  fire("open_LuckyBagView");
  reply("luckyBag.info", bag(0));
  player.tick(1);
  engine.touch(TouchPhase::Began, {88, 440});
  EXPECT_TRUE(player.sees("Chest"));
  game.notifications.post(askedNews);
  EXPECT_TRUE(player.sees("Chest"));
  engine.touch(TouchPhase::Ended, {88, 440});
}

TEST_F(HappyBagTest, AnotherBagAndAnotherRateAreDrawn) {
  reply("luckyBag.info", bag(0));
  player.tap("m_randomButton");
  reply("luckyBag.doubleRandom", json(R"({"rate": 2})"));
  EXPECT_EQ(player.text("m_rate_label"), "2");
  player.tap("m_refreshButton");
  // While the new bag is awaited, the rate cannot be changed. The new bag has rate 1, which is
  // drawn as an empty label.
  EXPECT_FALSE(player.isEnabled("m_randomButton"));
  reply("luckyBag.flushLuckyBag", bag(0, "r2;0"));
  EXPECT_TRUE(player.isEnabled("m_randomButton"));
  EXPECT_EQ(player.text("m_rate_label"), "");
}

TEST_F(HappyBagTest, ATouchThatBeginsOutsideClosesIt) {
  // m_touchNode starts at y 200 and is 500 high, so y 800 lies above it.
  player.tapAt({10, 800});
  EXPECT_EQ(game.popups.size(), 0u);
  fire("open_PintuView", {{"id", "200101"}});
  EXPECT_EQ(player.text("m_nameLabel"), "Chest");
  fire("open_PintuView", {{"id", "9"}});
  EXPECT_EQ(game.popups.size(), 1u) << "not a puzzle";
}

}  // namespace
}  // namespace kingdom
