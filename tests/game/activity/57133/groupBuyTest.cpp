/*
 * Tests the rules of the group purchase without a screen: reading the server's answer, the phases
 * of a period, the tier that counts, the player's limit, the gain of the next tier and the resting
 * places of the chests.
 */
#include <gtest/gtest.h>

#include "game/activity/57133/RewardLadder.h"
#include "value/Json.h"

namespace kingdom {
namespace {

GroupBuy read(const char* reply) { return readGroupBuy(json(reply)); }

TEST(GroupBuyTest, APeriodIsBoughtInThenSettledThenOver) {
  // The answer holds milliseconds and phaseAt takes seconds. The last second of buying, 20, still
  // belongs to it.
  const GroupBuy info = read(R"({"sTime": "10000", "cTime": "20000", "eTime": "30000"})");
  using enum GroupBuy::Phase;
  EXPECT_EQ(info.phaseAt(10), Coming);
  EXPECT_EQ(info.phaseAt(20), Buying);
  EXPECT_EQ(info.phaseAt(21), Settling);
  EXPECT_EQ(info.phaseAt(31), Over);
}

TEST(GroupBuyTest, TheTierThatIsOpenCountsOrTheLast) {
  const char* tiers = R"("rewardArr": [{"level": "5"}, {"level": "10"}, {"level": "20"}]})";
  // Five sales have reached level 5, so the tier for 10 is open, at index 1. When all levels are
  // reached the last index stays.
  EXPECT_EQ(read((std::string(R"({"totalBuy": "5", )") + tiers).c_str()).currentTier(), 1u);
  EXPECT_EQ(read((std::string(R"({"totalBuy": "20", )") + tiers).c_str()).currentTier(), 2u);
  EXPECT_EQ(GroupBuy().currentTier(), 0u);
}

TEST(GroupBuyTest, ThePlayersOwnShareIsLimited) {
  // The flag "true" does not count as yes. The limit is separate from it: 9 + 1 = 10 is allowed, 9
  // + 5 = 14 is not.
  const GroupBuy info = read(R"({"canBuy": "true", "userPoint": "9", "buyMax": "10",
    "exchangeArr": [{"exchangePoint": "1"}, {"exchangePoint": "5"}],
    "buyArr": [{"name": "old", "time": "1"}, {"name": "new", "time": "2"}]})");
  EXPECT_FALSE(info.canBuy);
  EXPECT_TRUE(info.allows(info.packs[0]));
  EXPECT_FALSE(info.allows(info.packs[1]));
  EXPECT_EQ(info.purchases.front().name, "new");
}

TEST(GroupBuyTest, TheNextTierTellsHowMuchMoreItGives) {
  const GroupBuy info = read(R"({"rewardArr": [
    {"reward": [{"type": "7", "value": {"id": "11", "num": "2"}}, {"type": "5", "value": "30"}]},
    {"reward": [{"type": "7", "value": {"id": "11", "num": "5"}}, {"type": "7", "value": {"id": "12", "num": "1"}}]}]})");
  const auto rewards = tierRewards(info.tiers, 0);
  ASSERT_EQ(rewards.size(), 2u);
  // Item 11 grows from 2 to 5. The second reward has no match in the next tier, and the last tier
  // has no next one, so neither shows an increase.
  EXPECT_EQ(rewards[0].increase, 3);
  EXPECT_EQ(rewards[1].increase, std::nullopt);
  EXPECT_EQ(tierRewards(info.tiers, 1)[0].increase, std::nullopt);
}

TEST(GroupBuyTest, ChestsRestWhereTheFingerHasMovedThem) {
  // The third one stands in the middle when the finger comes down.
  const struct {
    double way;
    int chest;
  } cases[] = {{12, 3}, {30, 2}, {-90, 3}, {-110, 4}, {-2000, 6}, {2000, 1}};
  for (const auto& [way, chest] : cases) {
    // The chests follow the finger at 0.8 of its way: 30 moves them by 24, enough for the second
    // chest, while 12 moves them by 9.6 and the third stays. Offsets fall as the index rises, so
    // offsetOf(5) is the lower bound.
    const double offset = std::clamp(ladder::offsetOf(2) + 0.8 * way, ladder::offsetOf(5), ladder::offsetOf(0));
    EXPECT_EQ(ladder::restAfter(offset, way > 0) + 1, chest) << way;
  }
}

}  // namespace
}  // namespace kingdom
