/*
 * Plays the days of topping up and their chests in the window. Rows of type 1 are days, those of
 * type 2 chests; continuePay.info tells how far the player is, and continuePay.receive claims
 * either kind by productId. A claimed day counts towards the chests, whose labels show days
 * claimed and days needed, and tapping a chest opens a dialog whose button depends on its state.
 */
#include "GameFixture.h"
#include "game/controller/ActivityController.h"
#include "value/Json.h"

namespace kingdom {
namespace {

class RechargeContinuousViewTest : public GameTest {
 protected:
  RechargeContinuousViewTest() {
    game.data = json(R"({
      "texts": {"9440043": "Day {0}: {1}", "111910": "Shop", "138029": "Claim", "140238": "Taken", "101274": "Close"},
      "activities": {"57188": {"id": "57188"}},
      "groups": {"everyday_recharge": {
        "d1": {"id": "d1", "type": "1", "num": "1", "gold_count": "100", "reward": "r"},
        "d2": {"id": "d2", "type": "1", "num": "2", "gold_count": "200", "reward": "r"},
        "c1": {"id": "c1", "type": "2", "num": "1", "reward": "chest"},
        "c2": {"id": "c2", "type": "2", "num": "2", "reward": "chest"}
      }},
      "cachedRewards": {"chest": [{"type": 5, "value": 70}]},
      "rewards": {"r": [{"type": 5, "value": 11}, {"type": 5, "value": 12}, {"type": 5, "value": 13},
                        {"type": 5, "value": 14}, {"type": 5, "value": 15}]}
    })");
    layouts["RechargeContinuousCell"].size = Size{640, 200};
    place("RechargeContinuousView", "m_listTableView", {0, 0}, {640, 700});
    // The digit gives x of 0, 200 and 400, so the buttons, 90 wide, don't overlap and a tap meets
    // just one.
    for (const char* number : {"1", "2", "3"})
      place("RechargeContinuousView", std::string("m_boxButton") + number, {200.0 * (number[0] - '1'), 760}, {90, 60});
    ActivityController::openActUI("57188");
  }
  void tell(const char* days) { reply("continuePay.info", {{"continuePays", json(days)}}); }
};

TEST_F(RechargeContinuousViewTest, DaysShowWhatIsMissingAndFourRewards) {
  tell(R"([{"productId": "d1", "goldCount": "120", "status": "1"}])");
  // What is listed under rewards takes a moment to arrive; of the five a row shows four.
  player.tick(1);
  EXPECT_TRUE(player.sees("120/100"));
  // The reply leaves d2 out, which counts as no gold yet.
  EXPECT_TRUE(player.sees("0/200"));
  EXPECT_TRUE(player.sees("X14"));
  EXPECT_FALSE(player.sees("X15"));
  player.tap("Shop");
  EXPECT_EQ(game.popups.size(), 2u);
}

TEST_F(RechargeContinuousViewTest, AClaimedDayOpensAChest) {
  tell(R"([{"productId": "d1", "goldCount": "120", "status": "1"}])");
  EXPECT_FALSE(player.sees("m_boxNode1")) << "two chests stand at the end";
  EXPECT_EQ(player.find("m_boxNode2")->getPositionX(), 250);
  // 120 gold is enough for the first day, but it counts for the chests only when claimed.
  EXPECT_EQ(player.text("m_boxLabel2") + " " + player.text("m_boxLabel3"), "0/1 0/2");
  player.tap("m_boxButton2");
  player.tap("Close");
  EXPECT_EQ(sent(), "continuePay.info") << "it is closed";

  player.tap("Claim");
  reply("continuePay.receive", {{"infoDic", lastSent()}, {"reward", json(R"([{"type": 5, "value": 9}])")}});
  EXPECT_FALSE(player.isEnabled("Taken"));
  EXPECT_EQ(player.text("m_boxLabel2"), "1/1");
  player.tap("m_boxButton2");
  EXPECT_TRUE(player.sees("X70"));
  // The day's own button now says Taken, so this Claim is the chest's.
  player.tap("Claim");
  EXPECT_EQ(lastSent()["productId"], Value("c1"));
  reply("continuePay.receive", {{"infoDic", lastSent()}, {"reward", json(R"([{"type": 5, "value": 70}])")}});
  EXPECT_TRUE(player.sees("m_openSprite2"));
  player.tap("m_boxButton2");
  EXPECT_TRUE(player.sees("Taken"));
}

}  // namespace
}  // namespace kingdom
