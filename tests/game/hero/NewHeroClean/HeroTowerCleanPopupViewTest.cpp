/*
 * Plays through the window that sweeps tower floors for stamina and sells further sweeps. Floors,
 * prices and stamina are set in the game data, the window is opened by an event, and server
 * answers bring rewards and new values. Requests are sent one at a time, and their results must be
 * booked even if the window is gone by then.
 */
#include "GameFixture.h"

namespace kingdom {
namespace {

/// Two floors can be swept for 5 of stamina each, and the player has enough for one.
class HeroTowerCleanPopupViewTest : public GameTest {
 protected:
  HeroTowerCleanPopupViewTest() {
    game.data = json(R"({"heroTower": {"cleanNeedEnerge": 5, "layerlist": ["1", "2"], "sale": 3, "price": 90},
                         "world": {"currentStamine": 5}, "player": {"vipEndTime": 1},
                         "rows": {"1": {"name": "First floor"}}})");
    auto& layout = layouts["HeroTowerCleanPopupView"];
    layout.places["m_infoList"] = {.size = Size{600, 400}};
    layout.places["m_touchNode"] = {.size = Size{640, 852}};
  }
  Color staminaColor() const { return player.find("m_monsterLabel")->getColor(); }

  // The answer holds one swept floor and the one that is left. Its stamina of -1 has to end up as
  // 0.
  const char* swept = R"({"quickBattleLayerList": [{"id": "1", "reward": [{"type": 7, "value": {"itemId": "71"}}]}],
                          "layerlist": ["2"], "stamina": -1})";
};

TEST_F(HeroTowerCleanPopupViewTest, SweepsWithTheStaminaForOneFloor) {
  fire("onOpen_NewHeroCleanView");
  // Two floors at 5 each need 10, but the player has 5.
  EXPECT_EQ(player.text("m_challengeNum2"), "169824(10)");
  EXPECT_EQ(staminaColor(), (Color{185, 0, 0})) << "too little for both floors";
  player.tap("m_challengeBtn");
  // This news refreshes the window while the sweep is unanswered, and it must not free the button
  // for a second request.
  CCSafeNotificationCenter::postNotification("hero_tower_clean", json(R"({"layerlist": ["1", "2"]})"));
  player.tap("m_challengeBtn");
  EXPECT_EQ(sent(), "generalchallenge.quickBattle") << "one at a time, also when sweeps were bought meanwhile";
  reply("generalchallenge.quickBattle", json(swept));
  EXPECT_EQ(player.text("txt_title"), "First floor");
  EXPECT_EQ(player.text("m_challengeNum"), "169823(1)");
  EXPECT_EQ(player.text("m_monsterLabel"), "169825(0)");
  player.tap("m_challengeBtn");
  EXPECT_EQ(sent(), "generalchallenge.quickBattle") << "no stamina is left";
  openPanel("game.sample.SampleMainView");
  // The stamina changes without any notification while the window is covered, so it has to be read
  // again on return.
  Value(game.data["world"]).set("currentStamine", 5);
  game.popups.removeLast();
  player.tap("m_challengeBtn");
  EXPECT_EQ(sent(), "generalchallenge.quickBattle generalchallenge.quickBattle");
}

TEST_F(HeroTowerCleanPopupViewTest, NoPriceIsTooHighToBeReckonedWith) {
  Value(game.data["heroTower"]).set("cleanNeedEnerge", INT64_MAX);
  fire("onOpen_NewHeroCleanView");
  // INT64_MAX for each of two floors would overflow when multiplied, so the need is shown as a
  // bounded number.
  EXPECT_EQ(player.text("m_challengeNum2"), "169824(2000000000)");
}

TEST_F(HeroTowerCleanPopupViewTest, WhatWasWonIsBookedAfterTheWindowHasClosed) {
  fire("onOpen_NewHeroCleanView");
  player.tap("m_challengeBtn");
  // The window closes before the answer comes, so the booking can't depend on the window being
  // there.
  game.popups.removeLast();
  reply("generalchallenge.quickBattle", json(swept));
  EXPECT_EQ(asked("GCMRewardController", "retReward2")[0].size(), 1u);
  EXPECT_EQ(game.data["world"]["currentStamine"].integer(), 0);
  EXPECT_EQ(posted("msg_currentStamine").size(), 1u);
}

TEST_F(HeroTowerCleanPopupViewTest, PlayersWithVipBuyAllSweepsThatAreForSale) {
  // The cases are, in order: VIP time that is over, a bought sweep that is still left, nothing for
  // sale, and finally the offer of 3 sweeps for 90. Only the last leads to a request, although
  // each question is answered with yes.
  const struct {
    const char* change;
    const char* answer;
  } cases[] = {
      {R"({"vipEnd": 1})", "164856"},
      {R"({"vipEnd": 1900000000, "vipLeft": 1})", "164844"},
      {R"({"vipEnd": 1900000000, "sale": 0})", "164843"},
      {R"({"vipEnd": 1900000000})", "169829(3, 90)"},
  };
  for (const auto& c : cases) {
    const Value change = json(c.change);
    Value(game.data["player"]).set("vipEndTime", change["vipEnd"]);
    // Every case sets both values, so nothing remains from the case before: a missing vipLeft
    // reads as 0 and a missing "sale" restores 3.
    Value(game.data["heroTower"]).set("vipLeft", change["vipLeft"].integer()).set("sale", change.has("sale") ? 0 : 3);
    fire("onOpen_NewHeroCleanView");
    player.tap("m_addTimesBtn");
    EXPECT_EQ(question(), c.answer);
    game.dialogs.answer(true);
  }
  EXPECT_EQ(sent(), "generalchallenge.buycountall");
}

TEST_F(HeroTowerCleanPopupViewTest, ADoubleTapBuysOnce) {
  Value(game.data["player"]).set("vipEndTime", 1900000000);
  fire("onOpen_NewHeroCleanView");
  player.tap("m_addTimesBtn");
  player.tap("m_addTimesBtn");
  while (game.dialogs.waiting()) game.dialogs.answer(true);
  EXPECT_EQ(sent(), "generalchallenge.buycountall");
  reply("generalchallenge.buycountall");
  EXPECT_EQ(sent(), "generalchallenge.buycountall");
}

}  // namespace
}  // namespace kingdom
