/*
 * Drives the daily reward popup as a player would: the server's answer fills the day boxes, taps
 * choose a day, and the button below tells whether its reward can be taken. Each test opens the
 * popup by an event and feeds in the answer by hand, so the state before the answer can be checked
 * too. The pack on sale arrives separately, through the gift pack events.
 */
#include "GameFixture.h"

namespace kingdom {
namespace {

class UserRewardViewTest : public GameTest {
 protected:
  UserRewardViewTest() {
    game.data = json(R"({"player": {"gold": 0}, "switches": {"pay_user_reward": true}, "packs": [{"id": "week"}],
                         "texts": {"9401205": "Monday", "9401206": "Tuesday", "9401207": "Wednesday"}})");
    layouts["UserRewardViewBoxCell"].size = Size{70, 80};
    place("UserRewardView", "m_boxListNode", {50, 600}, {500, 80});
    place("UserRewardView", "m_bg", {20, 20}, {600, 800});
    place("UserRewardView", "m_listTableView", {50, 300}, {500, 200});
    layouts["UserRewardCell"].size = Size{500, 60};
  }
  // Answers with day 2, Tuesday, as today. Day n gives 100 + n, so the label X101 proves that
  // Monday is chosen. isTaken sets the flag of day 2 alone.
  void answer(const char* isBuy, bool isTaken = false) {
    Value::List days;
    for (int day = 0; day < 7; ++day)
      days.push_back({{"day", std::to_string(day)},
                      {"rewards", Value::list({{{"type", "5"}, {"value", std::to_string(100 + day)}}})}});
    reply("userpayreward.info", {{"curDay", "2"},
                                 {"isBuy", isBuy},
                                 {"exchangeId", "week"},
                                 {"confArr", Value::list(std::move(days))},
                                 {"acceptArr", Value::list({{{"day", "2"}, {"flag", isTaken ? "1" : "0"}}})}});
  }
  void open() { fire("onPayUserRewardEvent", {}, "showPayUserReward"); }
};

TEST_F(UserRewardViewTest, OnlyTodaysBoxCanBeTaken) {
  open();
  // Tapped before the answer, this choice doesn't stick: the answer then shows X102, today's
  // reward.
  player.tap("Monday");
  answer("1");
  EXPECT_EQ(player.text("m_numLabel"), "X102");
  player.tap("Monday");
  EXPECT_EQ(player.text("m_getButton"), "108805");
  EXPECT_EQ(player.text("m_numLabel"), "X101");
  player.tap("Wednesday");
  EXPECT_EQ(player.text("m_getButton"), "9401347");
  EXPECT_FALSE(player.isEnabled("m_getButton"));
  player.tap("Tuesday");
  // Two taps make one request, as the second falls into the wait for the first answer. The refusal
  // below must free the button again.
  player.tap("164234");
  player.tap("164234");
  EXPECT_EQ(sent(), "userpayreward.info userpayreward.accept");
  refuse("userpayreward.accept", "E1");
  player.tap("164234");
  player.tap("Monday");
  reply("userpayreward.accept", json(R"({"day": "2", "reward": [{"type": "5", "value": "102"}]})"));
  EXPECT_EQ(player.text("m_getButton"), "164236");
  player.tapAt({5, 5});
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(UserRewardViewTest, AFingerAnywhereOnItsRowTellsWhatAnItemIs) {
  open();
  reply(
      "userpayreward.info",
      json(R"({"curDay": "2", "confArr": [{"day": "2", "rewards": [{"type": 7, "value": {"id": "11", "num": 3}}]}]})"));
  // The finger rests on the count and not on the picture, and the description must still come up,
  // once.
  player.hold("X3", 1);
  EXPECT_EQ(game.callsOf("CommonItemDescNode", "create").size(), 1u);
}

TEST_F(UserRewardViewTest, WhoHasNoPackIsOfferedIt) {
  open();
  EXPECT_FALSE(player.sees("m_buyButton"));
  answer("0");
  EXPECT_FALSE(player.sees("m_getButton"));
  EXPECT_FALSE(player.sees("m_buyButton")) << "it is not on sale";
  // The buy button needs both halves: an answer that names the pack in exchangeId and an offer
  // with that id, whose price becomes the title.
  fire("onRefresh_LibaoItemData", json(R"([{"id": "week", "type": "3", "dollar": "4.99"}])"));
  player.tap("Monday");
  player.tap("$4.99");
  player.tick(1);
  answer("1");
  EXPECT_FALSE(player.sees("m_buyButton"));
  EXPECT_EQ(player.text("m_getButton"), "108805") << "the chosen day stays";
}

TEST_F(UserRewardViewTest, ItSellsAndShowsOnlyWhatTheServerHasJustSaid) {
  // The pack already counts one purchase, yet it stays on sale: isBuy in the latest answer
  // decides, not this count.
  fire("onPush_insertNewLibao", json(R"([{"id": "week", "type": "3", "dollar": "4.99", "bought": "1"}])"));
  open();
  answer("0");
  player.tap("$4.99");
  EXPECT_EQ(asked("LuaController", "callPayment"), json(R"(["week"])")) << "another week's pack";
  game.popups.removeAll();
  player.tick(1);
  open();
  EXPECT_FALSE(player.sees("m_buyButton")) << "it is paid, and the server has not told yet";
  EXPECT_FALSE(player.sees("X102"));
  answer("1", true);
  EXPECT_EQ(player.text("m_getButton"), "164236");
  // Two openings sent two requests; passing into the next day while the popup is open sends the
  // third.
  player.tick(86400);
  EXPECT_EQ(sent(), "userpayreward.info userpayreward.info userpayreward.info") << "a new day";
}

TEST_F(UserRewardViewTest, TheGameAsksOnlyWhileItIsOpen) {
  fire("onPayUserRewardEvent", {}, "getDataInit");
  EXPECT_EQ(sent(), "userpayreward.info");
  // With the switches emptied, neither event may add a request, so the list stays at the one sent
  // before.
  game.data.set("switches", Value());
  fire("onPayUserRewardEvent", {}, "getDataInit");
  open();
  EXPECT_EQ(sent(), "userpayreward.info");
  EXPECT_EQ(game.popups.size(), 0u);
}

}  // namespace
}  // namespace kingdom
