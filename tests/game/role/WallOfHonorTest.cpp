/*
 * Checks the two tabs of the wall: the button of the open tab is disabled, and openType 1 starts
 * with the second.
 */
#include "GameFixture.h"

namespace kingdom {
namespace {

using WallOfHonorTest = GameTest;

TEST_F(WallOfHonorTest, OpensOnTheTabThatIsAskedFor) {
  fire("open_AchievementView", Value());
  EXPECT_FALSE(player.isEnabled("137401"));
  // A copy of the nodes, not of their texts. Coming back to the first tab has to show these same
  // nodes.
  const auto achievements = player.find("m_achieveNode")->getChildren();
  player.tap("137402");
  EXPECT_TRUE(player.isEnabled("137401"));
  EXPECT_NE(player.find("m_achieveNode")->getChildren(), achievements);
  player.tap("137401");
  EXPECT_EQ(player.find("m_achieveNode")->getChildren(), achievements);
  fire("open_AchievementView", {{"openType", 1}});
  EXPECT_FALSE(player.isEnabled("137402"));
}

}  // namespace
}  // namespace kingdom
