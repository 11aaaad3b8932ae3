/*
 * Checks the screen that ends a battle: its result waits for the animation, and leaving the battle
 * can be tried again after a refusal.
 */
#include "GameFixture.h"
#include "TemporaryFolder.h"

namespace kingdom {
namespace {

using DragonWorldCupVictoryViewTest = GameTest;

TEST_F(DragonWorldCupVictoryViewTest, TheResultFollowsTheShow) {
  // With both dragonVictory files under the resource root, the result appears after the show, here
  // within 1.5 seconds. The next test provides none and can tap confirm at once.
  const TemporaryFolder folder;
  engine.files.setResourceRootPath(folder.path);
  for (const char* ending : {".json", ".atlas"}) engine.files.write(folder.path + "/dragonVictory" + ending, "");
  fire("openNewDragonVictoryView", {{"isWin", "1"}, {"score", 120}});
  // The event carries no teamScore, and -1 stands in its place.
  EXPECT_FALSE(player.sees("5200141(120, -1)"));
  player.tick(1.5);
  EXPECT_TRUE(player.sees("5200141(120, -1)"));
}

TEST_F(DragonWorldCupVictoryViewTest, ARefusalLetsThePlayerLeaveAgain) {
  fire("openNewDragonVictoryView", {{"isWin", "0"}, {"score", 1}, {"teamScore", 2}});
  player.tap("confirm");
  EXPECT_TRUE(player.sees("wait"));
  refuse("dragon.battle.leave", "E1");
  EXPECT_FALSE(player.sees("wait"));
  player.tap("confirm");
  reply("dragon.battle.leave");
  // Only the answered request leads on to the other server; the refused one has merely taken the
  // wait away.
  EXPECT_EQ(game.callsOf("GameController", "crossServerHandler").size(), 1u);
}

}  // namespace
}  // namespace kingdom
