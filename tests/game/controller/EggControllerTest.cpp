/*
 * Checks the egg event's board as plain values, without a game fixture. A reply is read on top of
 * the former board and gives a new one, from which the bar length, the eggs left and the claimed
 * boxes are worked out.
 */
#include "game/controller/EggController.h"

#include "GameFixture.h"

namespace kingdom {
namespace {

TEST(EggBoardTest, AReplyTellsTheEggsAndWhateverElseHasChanged) {
  const EggBoard first = readEggBoard({}, json(R"({"list": [{"type": 2}, {"type": 2, "state": 2}, {"type": 2}, {}],
    "freetimes": 3, "costGold": 20, "goldflush": 5, "score": 10, "allscore": 40, "curDaytime": 1700000500000,
    "reward": "100;91|200;92|x", "scoreReward": "0;2"})"));
  // Three eggs have type 2 and one of them has state 2, which leaves two.
  EXPECT_EQ(first.preciousLeft(), 2);
  EXPECT_FALSE(first.isUntouched());
  EXPECT_EQ(first.score, 40);
  EXPECT_EQ(first.end, 1700000500);
  // The malformed "x" keeps its place as an empty box, so the positions in scoreReward, here 0 and
  // 2, still fit the boxes.
  EXPECT_EQ(first.boxes, (std::vector<EggBox>{{100, "91"}, {200, "92"}, {}}));
  EXPECT_TRUE(first.isClaimed(0) && !first.isClaimed(1) && first.isClaimed(2));

  const EggBoard next = readEggBoard(first, json(R"({"list": [{}], "freetimes": -1, "reward": "300;93"})"));
  // A count of -1 is raised to 0. The price of 20 stays because this reply has no costGold,
  // whereas the end, also absent, falls back to 0.
  EXPECT_EQ(next.freeSmashes, 0);
  EXPECT_EQ(next.smashPrice, 20);
  EXPECT_EQ(next.end, 0);
  EXPECT_TRUE(next.isUntouched());
  EXPECT_EQ(next.boxes, (std::vector<EggBox>{{300, "93"}})) << "another event has boxes of its own";
  EXPECT_TRUE(next.claimed.empty());
}

TEST(EggBoardTest, TheBarReachesTheBoxesThatAreEarned) {
  EggBoard board{.boxes = {{100, "91"}, {200, "92"}, {300, "93"}}};
  // The length follows the score up to the last box: 299 stays 299, but 900 is cut to 300.
  const std::pair<int, double> cases[] = {{0, 0}, {50, 50}, {100, 100}, {150, 150}, {299, 299}, {300, 300}, {900, 300}};
  for (const auto& [score, length] : cases) {
    board.score = score;
    EXPECT_DOUBLE_EQ(board.barLength(), length) << score;
  }
  EXPECT_EQ(EggBoard{}.barLength(), 0);
}

TEST(EggBoardTest, TheSameItemOfSeveralEggsIsOneReward) {
  // Entries of type 7 with the same itemId are added up, 2 + 2 = 4, while the two of type 5 stay
  // apart. An egg without a reward adds nothing.
  EXPECT_EQ(mergedRewards(json(R"([
              {"reward": [{"type": 7, "value": {"itemId": "71", "rewardAdd": 2}}, {"type": 5, "value": 10}]},
              {"reward": [{"type": 7, "value": {"itemId": "71", "rewardAdd": 2}}, {"type": 5, "value": 10}]}, {}])")),
            json(R"([{"type": 7, "value": {"itemId": "71", "rewardAdd": 4}}, {"type": 5, "value": 10},
                     {"type": 5, "value": 10}])"));
}

}  // namespace
}  // namespace kingdom
