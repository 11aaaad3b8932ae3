/*
 * Drives the screen of a spending event, where points carry the player through reward tiers, and
 * checks the arithmetic of the tiers on its own. tell() plays the server's state, while the
 * results of claims come in as notifications. The world clock starts at 1000 and the event ends at
 * 1060, so a test can reach the end of the countdown and the refusal to open.
 */
#include "GameFixture.h"
#include "engine/TableView.h"
#include "game/activity/consumePoint/spendingTiers.h"
#include "value/Json.h"

namespace kingdom {
namespace {

class ConsumeActivityViewTest : public GameTest {
 protected:
  ConsumeActivityViewTest() {
    // The tiers stand out of order and level 1 has no lower bound. Levels are text here, and 10
    // comes after 2 only when they are compared as numbers.
    game.data = json(R"({
      "texts": {"140551": "{0} more", "140550": "You have {0}", "133265": "All done", "102517": "It is over"},
      "activities": {"57159": {"id": "57159", "endTime": 1060}},
      "groups": {"continued_cost": {
        "a": {"level": "2", "rewardMin": "100", "rewardMax": "500"},
        "b": {"level": "1", "rewardMax": "100"},
        "c": {"level": "10", "rewardMin": "500", "rewardMax": "2000"}}}
    })");
    game.clocks.setWorld(1000);
    place("ConsumeActivityView", "m_stepList", {0, 700}, {200, 140});
    place("ConsumeActivityView", "m_rewardListNode", {0, 100}, {640, 160});
  }
  void open() { fire("on_onClickFlySystem", {{"msgId", "140542"}}); }
  void tell(const char* points, const char* reached) {
    reply("continuedcost.info", {{"costType", "1"},
                                 {"costPoint", points},
                                 {"reachLv", reached},
                                 {"costReward", json(R"([{"point": "500", "reward": [{"type": 5, "value": 70}]}])")}});
  }
  // Casting to a reference throws if the first child isn't a table, so a wrong place fails the
  // test at once.
  double offset(const char* place) {
    return dynamic_cast<TableView&>(*player.find(place)->getChildren().front()).getContentOffset().x;
  }
};

TEST_F(ConsumeActivityViewTest, PointsFillTheTiers) {
  open();
  // Opening it again while it is open must not stack a second popup.
  open();
  EXPECT_EQ(game.popups.size(), 1u);
  tell("350", "1");
  EXPECT_EQ(player.text("m_hasBuyLabel") + ", " + player.text("m_shouldBuyLabel"), "You have 350, 150 more");
  EXPECT_TRUE(player.sees("X70"));
  EXPECT_TRUE(player.sees("m_rewardEmptySp"));
  // 350 points lie in the tier from 100 to 500: 150 are missing to its end, and (350 - 100) / (500
  // - 100) of its bar is filled.
  EXPECT_NEAR(player.find("m_progress#2")->getScaleX(), 250.0 / 400, 1e-9);
  EXPECT_EQ(offset("m_stepList"), 0);
  // Ten seconds past the end, the countdown must stand at zero and not run below it.
  player.tick(70);
  EXPECT_EQ(player.text("m_timeLeftLbl"), "00:00:00");
}

TEST_F(ConsumeActivityViewTest, AfterAClaimTheServersListCounts) {
  open();
  tell("2000", "2");
  fire("notify", {});
  game.notifications.post("consumeActivity_get_info",
                          json(R"({"rewardArray": [{"type": 5, "value": 9}], "getLv": "10"})"));
  EXPECT_EQ(game.callsOf("GCMRewardController", "retReward2").size(), 1u);
  // The level is taken as the server tells it, even when it is lower than the last one: after 10
  // come 1 and then 2, and the label follows.
  game.notifications.post("consumeActivity_get_info", json(R"({"rewardArray": [], "getLv": "1"})"));
  EXPECT_EQ(player.text("m_shouldBuyLabel"), "");
  game.notifications.post("consumeActivity_get_info", json(R"({"rewardArray": [], "getLv": "2"})"));
  EXPECT_EQ(player.text("m_shouldBuyLabel"), "All done");
  EXPECT_EQ(offset("m_stepList"), -100);
}

TEST_F(ConsumeActivityViewTest, ItOpensWhileTheEventRunsAndLeadsToTheRanking) {
  game.data.set("switches", {{"new_rank_cost", true}});
  open();
  player.tap("m_rankListBtn");
  EXPECT_EQ(game.server.sent.back().name, "continuedcost.ranking");
  game.popups.removeAll();
  // The end time itself no longer belongs to the event.
  game.clocks.setWorld(1060);
  open();
  EXPECT_EQ(game.popups.size(), 0u);
  EXPECT_EQ(game.hints, std::vector<std::string>{"It is over"});
}

TEST_F(ConsumeActivityViewTest, AGameThatEndedWithTheScreenOpenForgetsIt) {
  // The stored mark is left from an earlier session; it must not keep the screen from opening once
  // the player's data has arrived.
  engine.defaults.setStringForKey("ACTIVITY_CONSUME", "1");
  fire("on_init_data", {{"uid", "7"}});
  open();
  EXPECT_EQ(game.popups.size(), 1u);
}

TEST(SpendingTiersTest, PointsThatNoTierIsForMissNothing) {
  const std::vector<SpendingTier> tiers{{.level = 1, .from = 10, .to = 20}, {.level = 2, .from = 20, .to = 40}};
  // 5 and 41 lie outside both tiers and miss nothing. 12 needs 20 - 12 = 8. The shared border 20
  // counts for the upper tier, hence 40 - 20 = 20.
  EXPECT_EQ(missingPoints(tiers, 5), 0);
  EXPECT_EQ(missingPoints(tiers, 12), 8);
  EXPECT_EQ(missingPoints(tiers, 20), 20) << "to the next tier";
  EXPECT_EQ(missingPoints(tiers, 41), 0);
  EXPECT_EQ(tiers[0].part(10), 0);
  EXPECT_EQ(tiers[0].part(20), 1);
}

}  // namespace
}  // namespace kingdom
