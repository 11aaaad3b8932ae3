/*
 * Checks when the fund is offered, how it is bought and how its rewards are taken one by one.
 * login() pushes the player's state and the list of rewards, sellFund() puts the pack on sale, and
 * the two may come in either order. The tests then ask the controller directly or work the panel,
 * answering its requests by hand. The city level of 10 lies between the rewards for 8 and 12, so
 * the last one stays out of reach.
 */
#include "GameFixture.h"
#include "game/LiBao/GrowthFundController.h"

namespace kingdom {
namespace {

class GrowthFundViewTest : public GameTest {
 protected:
  GrowthFundViewTest() {
    game.data = json(R"({"cityLevel": 10, "player": {"gold": 0}, "switches": {"growth_fund": true},
                         "packs": [{"id": "fund"}]})");
    layouts["GrowthFundView"].size = Size{640, 960};
    // The list is kept low, at 150 units, so that a line above its starting point is really out of
    // sight.
    place("GrowthFundView", "m_infoList", {0, 300}, {640, 150});
    place("GrowthFundView", "m_buyButton", {200, 20}, {200, 60});
  }
  /// Levels 3, 5, 8 and 12 bring one reward each.
  void login(const char* isBuy, const char* accepted) {
    Value levels = Value::list();
    Value::List all;
    for (const int lv : {3, 5, 8, 12})
      all.push_back({{"lv", std::to_string(lv)}, {"type", "1"}, {"reward", json(R"([{"type": "5", "value": 50}])")}});
    fire("on_init_data", {{"growthFund",
                           {{"exchangeId", "fund"},
                            {"isBuy", isBuy},
                            {"accepted", accepted},
                            {"confArr", Value::list(std::move(all))}}}});
  }
  void sellFund() { fire("onRefresh_LibaoItemData", json(R"([{"id": "fund", "type": "3", "dollar": "9.99"}])")); }
  static bool isOffered() { return GrowthFundController::getInstance().checkEnableState(); }
};

TEST_F(GrowthFundViewTest, ItIsOfferedWhileThereIsSomethingToDo) {
  EXPECT_FALSE(isOffered());
  login("0", "");
  EXPECT_FALSE(isOffered()) << "it is not on sale";
  sellFund();
  EXPECT_TRUE(isOffered());
  // The reward for level 12 is still open, so the offer stays although the city cannot take it
  // yet. The leading comma must not count as a reward.
  login("1", ",3,5,8");
  EXPECT_TRUE(isOffered());
  login("1", "3,5,8,12");
  EXPECT_FALSE(isOffered());
  login("1", "");
  // Rewards are left here, so it is the missing switch alone that withdraws the offer.
  game.data.set("switches", Value());
  EXPECT_FALSE(isOffered());
  fire("purge_controller");
  EXPECT_EQ(openPanel("game.LiBao.GrowthFundView"), nullptr);
}

TEST_F(GrowthFundViewTest, WhoBuysItTakesTheRewardsOfReachedLevels) {
  sellFund();
  login("0", "");
  openPanel("game.LiBao.GrowthFundView");
  EXPECT_FALSE(player.isEnabled("138029"));
  player.tap("$9.99");
  EXPECT_FALSE(player.isEnabled("$9.99"));
  // Closing the panel before time moves on makes sure that the purchase is recorded by something
  // that outlives the screen.
  game.popups.removeAll();
  player.tick(1);
  openPanel("game.LiBao.GrowthFundView");
  EXPECT_FALSE(player.sees("$9.99")) << "the purchase counts although the screen was closed";
  // Several lines carry this text; the tap reaches the first, level 3, as the next check of the
  // request shows.
  player.tap("138029");
  EXPECT_EQ(lastSent(), json(R"({"type": 1, "lv": 3})"));
  EXPECT_FALSE(player.isEnabled("138029"));
  reply("growthrefund.reward", json(R"({"lv": "3", "reward": [{"type": "5", "value": 50}]})"));
  EXPECT_TRUE(player.sees("101312"));
  player.tap("138029");
  EXPECT_EQ(lastSent()["lv"].integer(), 5);
  // A refusal gives the button back, so that the reward can be asked for again.
  refuse("growthrefund.reward", "E1");
  EXPECT_TRUE(player.isEnabled("138029"));
}

TEST_F(GrowthFundViewTest, TheServerSaysWhetherItCanBeBought) {
  // The pack's own record says bought while isBuy says 0; isBuy decides, and the payment goes out.
  fire("onRefresh_LibaoItemData", json(R"([{"id": "fund", "type": "3", "dollar": "9.99", "bought": "1"}])"));
  login("0", "");
  openPanel("game.LiBao.GrowthFundView");
  player.tap("$9.99");
  EXPECT_EQ(asked("LuaController", "callPayment"), json(R"(["fund"])"));
}

TEST_F(GrowthFundViewTest, TheListBeginsAtTheFirstRewardThatIsLeft) {
  // With 3 and 8 taken the list starts at 5, the first gap, and not behind the last reward taken.
  login("1", "3,8");
  openPanel("game.LiBao.GrowthFundView");
  EXPECT_FALSE(player.sees("9401188(3)"));
  EXPECT_TRUE(player.sees("9401188(5)"));
  login("1", "5,8");
  game.popups.removeAll();
  openPanel("game.LiBao.GrowthFundView");
  EXPECT_TRUE(player.sees("9401188(3)"));
}

}  // namespace
}  // namespace kingdom
