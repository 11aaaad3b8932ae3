/*
 * Walks from the activity window to its records and rules and back, counting windows on the way,
 * and checks that the reply to the request sent on opening is announced once.
 */
#include "GameFixture.h"
#include "game/controller/ActivityController.h"

namespace kingdom {
namespace {

using OnePurchaseActivityTest = GameTest;

TEST_F(OnePurchaseActivityTest, LeadsToItsRulesAndRecords) {
  game.data.set("activities", {{"57200", {{"id", "57200"}}}});
  place("OnePurchaseRecord", "node_touch", {40, 100}, {560, 600});
  place("OnePurchaseTipsView", "node_touch", {40, 100}, {560, 600});
  ActivityController::openActUI("57200");
  EXPECT_EQ(sent(), "civilization.prestige.info");
  reply("civilization.prestige.info");
  EXPECT_EQ(posted("OnePurchase_Info_Refresh").items().size(), 1u);

  player.tap("m_openButton");
  EXPECT_EQ(game.popups.size(), 1u);
  player.tap("m_logButton");
  EXPECT_EQ(player.text("m_titleLabel"), "176009");
  player.tap("m_closeBtn");
  player.tap("m_helpBtn");
  EXPECT_TRUE(player.sees("176010"));
  // This point lies outside node_touch, which closes the rules; the same tap must leave the window
  // below alone.
  player.tapAt({10, 10});
  EXPECT_EQ(game.popups.size(), 1u);
  player.tapAt({10, 10});
  EXPECT_EQ(game.popups.size(), 1u);
}

}  // namespace
}  // namespace kingdom
