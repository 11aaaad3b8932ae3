/*
 * Tests tiers whose reward can be earned and claimed several times. singlePay.info fills the list;
 * a row's button follows from canRecNum, hasRecNum and totalRecNum, and a claim goes out as
 * singlePay.receive. Its reply moves the count on without a new singlePay.info. Rewards listed
 * under rewards and not cachedRewards turn up a moment later and can make a row higher.
 */
#include "GameFixture.h"
#include "engine/Control.h"
#include "engine/TableView.h"
#include "game/controller/ActivityController.h"
#include "value/Json.h"

namespace kingdom {
namespace {

class OneRechargeViewTest : public GameTest {
 protected:
  OneRechargeViewTest() {
    game.data = json(R"({
      "texts": {"9440107": "Buy {0}", "113070": "{0} of {1} left", "9440106": "Shop", "164234": "Claim",
                "164236": "Done"},
      "activities": {"57190": {"id": "57190", "endTime": 1060}},
      "rewards": {"r6": [{"type": 5, "value": 1}, {"type": 5, "value": 2}, {"type": 5, "value": 3},
                         {"type": 5, "value": 4}, {"type": 5, "value": 5}, {"type": 5, "value": 6000}]},
      "cachedRewards": {"r1": [{"type": 7, "value": {"id": "11", "num": 3}}]}
    })");
    game.clocks.setWorld(1000);
    place("OneRechargeView", "m_listTableView", {0, 0}, {640, 800});
    place("OneRechargeCell", "m_iconNode", {0, 0}, {600, 100});
    ActivityController::openActUI("57190");
  }
  void tell(const char* tiers) { reply("singlePay.info", {{"singlePays", json(tiers)}}); }
  Ref<TableViewCell> row(int index) {
    return dynamic_cast<TableView&>(*player.find("m_listTableView")->getChildren().front()).cellAtIndex(index);
  }
  /// What the player can do about a tier.
  std::string offer(int index) {
    // Both buttons are expected in the row, and the first visible one decides; a disabled one gets
    // "not" in front.
    for (const char* name : {"m_Button1", "m_Button2"}) {
      const auto button = std::dynamic_pointer_cast<ControlButton>(row(index)->find(name));
      if (button->isVisible()) return (button->isEnabled() ? "" : "not ") + button->getTitle();
    }
    return "";
  }
};

TEST_F(OneRechargeViewTest, ATierIsBoughtForClaimedOrDone) {
  EXPECT_EQ(player.text("m_timeLeftLbl"), "00:01:00");
  // More earned than claimed, 2 against 1, gives Claim; 2 against 2 of 3 leads to the shop; 3 of 3
  // is done.
  tell(R"([{"productId": "a", "totalRecNum": "3", "canRecNum": "2", "hasRecNum": "1", "reward": "r1"},
           {"productId": "b", "totalRecNum": "3", "canRecNum": "2", "hasRecNum": "2", "reward": "r1"},
           {"productId": "c", "totalRecNum": "3", "canRecNum": "3", "hasRecNum": "3", "reward": "r1"}])");
  EXPECT_EQ(offer(0) + ", " + offer(1) + ", " + offer(2), "Claim, Shop, not Done");
  EXPECT_TRUE(player.sees("Buy $a"));
  EXPECT_TRUE(player.sees("2 of 3 left"));
  EXPECT_TRUE(player.sees("X3"));
  player.tap("Shop");
  EXPECT_EQ(game.popups.size(), 2u);
}

TEST_F(OneRechargeViewTest, AClaimIsSentOnceAndCounted) {
  tell(R"([{"productId": "a", "totalRecNum": 2, "canRecNum": 2, "hasRecNum": 0, "reward": "r1"}])");
  player.tap("Claim");
  player.tap("Claim");
  EXPECT_EQ(sent(), "singlePay.info singlePay.receive");
  refuse("singlePay.receive", "E1");
  EXPECT_EQ(offer(0), "Claim") << "after a refusal";
  // One claim of two leaves the other open, the second closes the tier. infoDic hands the request
  // back, as the reply names the tier nowhere else.
  for (const char* left : {"Claim", "not Done"}) {
    player.tap("Claim");
    reply("singlePay.receive", {{"infoDic", lastSent()}, {"reward", json(R"([{"type": 5, "value": 9}])")}});
    EXPECT_EQ(offer(0), left);
  }
  EXPECT_EQ(game.callsOf("RewardController", "retReward").size(), 2u);
}

TEST_F(OneRechargeViewTest, ARowGrowsWithItsRewardsWhenTheyArrive) {
  tell(R"([{"productId": "a", "reward": "r6"}])");
  const auto& list = dynamic_cast<TableView&>(*player.find("m_listTableView")->getChildren().front());
  EXPECT_EQ(list.getScrollSize().height, 150);
  // The six rewards have arrived, and the row takes 84 more than without them.
  player.tick(1);
  EXPECT_EQ(list.getScrollSize().height, 234);
  EXPECT_TRUE(player.sees("X6,000"));
}

}  // namespace
}  // namespace kingdom
