/*
 * Checks how the reward tables of a mine ranking are read, and how its panel shows, claims and
 * switches between them. The first two tests call the reading and progress code directly. The
 * others open the panel, feed it answers with reply() and look at what the player sees and what
 * was sent. An answer has to be played in before its part of the panel can be checked, because
 * tabs change on the answer and not on the tap.
 */
#include "GameFixture.h"
#include "game/city/mineRewards.h"

namespace kingdom {
namespace {

// As text, "20000" would stand before "5000" and "10" before "9", so the expected order needs the
// blanks dropped and the numbers compared. The two rows for 5000 to 20000 must also merge into one
// band, and r9, which has no pack, keeps its place with an empty reward list.
TEST(MineRewards, BandsAndPlacesAreSortedAsNumbers) {
  const auto bands = readMineBands(json(R"({
    "xmlContent": [{"score": "20000;100000", "min": "1", "max": "1", "reward": "r1"},
                   {"score": " 5000;20000 ", "min": "10", "max": "19", "reward": "r2"},
                   {"score": "5000;20000", "min": " 9", "max": "9 ", "reward": "r9"}],
    "reward": [{"rewardId": "r2", "rewardContent": [{"type": 5, "value": 1}]},
               {"rewardId": "r2", "rewardContent": [{"type": 5, "value": 2}, {"type": 0, "value": 3}]}]})"));
  ASSERT_EQ(bands.size(), 2u);
  EXPECT_EQ(bands[0].title, "5000-20000");
  ASSERT_EQ(bands[0].prizes.size(), 2u);
  EXPECT_EQ(bands[0].prizes[0].heading, "9");
  EXPECT_TRUE(bands[0].prizes[0].rewards.empty());
  EXPECT_EQ(bands[0].prizes[1].heading, "10-19");
  EXPECT_EQ(bands[0].prizes[1].rewards.size(), 2u) << "of packs with one id the last counts";
}

// Progress is the share of the way from the step before, kept within 0 and 1: (1500 - 1000) /
// (2000 - 1000) is 0.5. When both ends are 1000 there is nothing to divide by, so the step is
// either reached (1) or not (0).
TEST(MineRewards, AStepFillsFromTheOneBefore) {
  const struct {
    double from, score, own, expected;
  } cases[] = {{1000, 2000, 1500, 0.5},
               {1000, 2000, 500, 0},
               {1000, 2000, 2500, 1},
               {1000, 1000, 1000, 1},
               {1000, 1000, 999, 0}};
  for (const auto& c : cases) EXPECT_EQ((MineStep{.from = c.from, .score = c.score}.progress(c.own)), c.expected);
}

class WorldMineRankViewTest : public GameTest {
 protected:
  WorldMineRankViewTest() {
    for (const char* list : {"m_scoreList", "m_rewardList"}) place("WorldMineRankView_Lua", list, {0, 0}, {640, 700});
    place("WorldMineRankPointView", "m_stepList", {0, 0}, {640, 110});
    layouts["WorldMineRankPointCell"].size = Size{200, 110};
    // The score of 150 lies between the steps at 100 and 200 in showSteps(), so just the first of
    // them is reached.
    game.data = json(R"({"neutralEvent": {"m_neutralScore": 150}, "rewardNames": {"5": "Gold", "0": "Wood"},
                         "player": {"gold": 0}})");
    fire("onOpen_WorldMineRankView");
  }
  void showSteps() {
    // Neither reward is claimed yet; the flags come once as a number and once as text, and both
    // forms must read as zero.
    reply("neutral.score.reward.show", json(R"({"reward_score_list": [100, 200], "reward_bool_list": [0, "0"],
      "reward_list": [[{"type": 5, "value": 7}], [{"type": 0, "value": 8}]]})"));
  }
};

TEST_F(WorldMineRankViewTest, ReachedRewardsAreClaimedOnce) {
  showSteps();
  EXPECT_EQ(player.text("m_scoreLabel"), "150");
  EXPECT_TRUE(player.sees("165318(100)"));
  EXPECT_TRUE(player.sees("Gold"));
  EXPECT_FALSE(player.sees("m_rewardEmptySp"));
  player.tap("m_rewardBtn");
  // The second tap comes while the first claim is unanswered and must not send another; sent()
  // below lists a single receive.
  player.tap("m_rewardBtn");
  EXPECT_EQ(lastSent(), json(R"({"index": 0})"));
  // This answer names no index, yet the first step has to end up as claimed.
  reply("neutral.score.reward.receive", json(R"({"reward": [{"type": 5, "value": 7}]})"));
  EXPECT_EQ(sent(), "neutral.score.reward.show neutral.score.reward.receive");
  EXPECT_TRUE(player.sees("m_rewardEmptySp"));
  EXPECT_EQ(game.callsOf("GCMRewardController", "retReward2").size(), 1u);

  player.tap("m_rewardBtn#2");
  game.popups.removeAll();
  reply("neutral.score.reward.receive", json(R"({"index": 1, "reward": [{"type": 0, "value": 8}]})"));
  EXPECT_EQ(game.callsOf("GCMRewardController", "retReward2").size(), 2u) << "also when the panel has closed";
}

TEST_F(WorldMineRankViewTest, AnswersOpenTheTabs) {
  layouts["WorldMineRewardCell_Lua"].places["m_nameLabel"].missing = true;
  showSteps();
  // The tap just asks the server; the steps stay in view until neutral.rank is answered.
  player.tap("m_btnScore");
  EXPECT_TRUE(player.sees("165318(100)"));
  reply("neutral.rank", json(R"({"myScore": 170, "serverRanking": [
    {"name": "N", "serverId": 12, "score": 900}, {"name": "B", "serverId": 7, "score": 800},
    {"name": "C", "serverId": 7, "score": 700}, {"name": "D", "serverId": 7, "score": 600}]})"));
  EXPECT_EQ(player.text("m_text1"), "N#12");
  EXPECT_EQ(player.text("m_numText"), "4") << "the first three have medals";
  EXPECT_FALSE(player.isEnabled("m_btnScore"));

  player.tap("m_btnReward");
  // The first band starts open, so place 1 is seen and place 2 is not. Tapping the title 0-10
  // folds it, and tapping 10-20 unfolds the other.
  reply("neutral.award.show", json(R"({
    "xmlContent": [{"score": "0;10", "min": 1, "max": 1, "reward": "r"}, {"score": "10;20", "min": 2, "max": 2}],
    "reward": [{"rewardId": "r", "rewardContent": [{"type": 5, "value": 7}]}]})"));
  EXPECT_TRUE(player.sees("165225(1)"));
  EXPECT_FALSE(player.sees("165225(2)"));
  player.tap("0-10");
  EXPECT_FALSE(player.sees("165225(1)"));
  EXPECT_FALSE(player.sees("Gold")) << "in a row that is used again";
  player.tap("10-20");
  EXPECT_TRUE(player.sees("165225(2)"));
}

TEST_F(WorldMineRankViewTest, TheTabStaysWhenThePlayerComesBack) {
  showSteps();
  player.tap("m_btnScore");
  reply("neutral.rank");
  // A second panel of the same name goes on top and is removed again. The last request must then
  // be neutral.rank, since that tab was open before.
  openPanel("game.city.WorldMineRankView");
  game.popups.removeLast();
  EXPECT_EQ(sent(), "neutral.score.reward.show neutral.rank neutral.score.reward.show neutral.rank");
}

}  // namespace
}  // namespace kingdom
