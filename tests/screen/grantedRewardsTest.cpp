/*
 * Grants rewards and checks both the books in game.data and what the player is shown.
 */
#include "screen/grantedRewards.h"

#include "GameFixture.h"

namespace kingdom {
namespace {

using GrantedRewardsTest = GameTest;

TEST_F(GrantedRewardsTest, AreBookedOnceAndShown) {
  game.data = json(R"({"player": {"gold": 100}, "items": {"31": {"count": 2}}})");
  // Neither a null value nor an empty list may set off an animation or a hint.
  grantRewards({});
  grantRewards(Value::list());
  EXPECT_TRUE(game.callsOf("PortActController", "flyReward").empty());
  EXPECT_TRUE(game.hints.empty());

  grantRewards(json(R"([{"type": 7, "value": {"id": "31", "num": 3}}, {"type": "5", "value": 20, "total": "120"},
                        {"type": 5, "value": 1}])"));
  EXPECT_EQ(game.data["items"]["31"]["count"], 5);
  // The total of 120 is taken as it stands; the last reward has no total and leaves the gold
  // there. Three rewards still share one animation, one hint and one notification.
  EXPECT_EQ(game.data["player"]["gold"], 120);
  EXPECT_EQ(game.callsOf("PortActController", "flyReward").size(), 1u);
  EXPECT_EQ(game.hints.size(), 1u);
  EXPECT_EQ(posted("msg_refreash_tool_data").size(), 1u);
}

TEST_F(GrantedRewardsTest, ItemsThatAreWonTwiceCountTwice) {
  game.data = json(R"({"items": {"31": {"count": 2, "uuid": "a"}}})");
  bookItems({{"31", 1}, {"32", 4}, {"31", 10}});
  // Both entries for item 31 are added to the stock: 2 + 1 + 10.
  EXPECT_EQ(game.data["items"]["31"]["count"], 13);
  EXPECT_EQ(asked("GCMRewardController", "retReward")[0]["goods"].size(), 2u);
}

}  // namespace
}  // namespace kingdom
