/*
 * Plays the weekly state of the military rank: its labels, the prize, the prize ladder and the
 * skill view behind it. A test opens the state view with a server answer whose clearTime, in
 * milliseconds, ends the week. The world clock starts at second 1000, so ticks decide whether the
 * week still runs. The second fixture builds on the first and begins with the skill view already
 * open.
 */
#include "MilitaryRankFixture.h"

namespace kingdom {
namespace {

class ArmedStateViewTest : public MilitaryRankTest {
 protected:
  ArmedStateViewTest() {
    game.clocks.setWorld(1000);
    place("ArmedStateView_Lua", "m_listNode", {0, 300}, {600, 119});
    place("ArmedStateView_Lua", "m_btnGetPrize", {100, 200}, {100, 40});
    place("ArmedStateView_Lua", "m_btnPrizeShow", {300, 200}, {100, 40});
    place("ArmedStateView_Lua", "m_btnSkill", {500, 200}, {100, 40});
    place("ArmedAwardShow_Lua", "m_clickArea", {20, 100}, {600, 700});
    place("ArmedAwardShow_Lua", "m_scrollNode", {20, 100}, {600, 700});
  }
  // By default the week ends at second 2000, which is 1000 seconds away, and three chests wait as
  // the prize.
  void open(const char* info = R"({"clearTime": 2000000, "lastRanking": 4, "rankingExp": 30, "nextRankExp": 40,
                                   "awardArr": [{"type": 7, "value": {"id": 200101, "num": 3}}]})") {
    fire("onOpen_ArmedStateView");
    reply("military.rank.info", json(info));
  }
  double scaleOf(const char* part) { return player.find(part)->getScaleX(); }
};

TEST_F(ArmedStateViewTest, TellsHowThePlayerStands) {
  open();
  EXPECT_EQ(player.text("m_armedName"), "Captain");
  EXPECT_EQ(player.text("m_armedLevel"), "171015(3)");
  EXPECT_EQ(player.text("m_armedRankLW"), "171019(171172)");
  EXPECT_EQ(player.text("m_weeklyAward"), "165289(4)");
  EXPECT_EQ(player.text("m_civilizationLevel"), "North132234");
  EXPECT_TRUE(player.sees("30/40"));
  // The bar is drawn in two halves. 30/40 is 0.75, so the left half is full and the right one
  // shows (0.75 - 0.5) * 2 = 0.5.
  EXPECT_EQ(scaleOf("m_expLeft"), 1);
  EXPECT_EQ(scaleOf("m_expRight"), 0.5);

  // Level 0 has a row, Nobody, but its name is not shown. The answer below also leaves out the
  // experience, which then reads 0/1 and so never divides by zero, and the ranking.
  game.data["armedRank"].set("level", 0);
  game.data["player"].set("civilizationType", 0);
  open(R"({"clearTime": 2000000, "awardArr": []})");
  EXPECT_FALSE(player.sees("m_armedName"));
  EXPECT_TRUE(player.sees("0/1"));
  EXPECT_EQ(player.text("m_civilizationLevel"), "");
  EXPECT_EQ(player.text("m_weeklyAward"), "171022");
}

TEST_F(ArmedStateViewTest, TheWeeklyPrizeIsClaimedOnce) {
  open();
  player.tap("m_btnGetPrize");
  player.tap("m_btnGetPrize");
  EXPECT_EQ(sent(), "military.rank.info military.rank.award.receive");
  // A refusal must take the waiting sign away and free the button, or the prize could not be
  // claimed in a second try.
  refuse("military.rank.award.receive", "E1");
  EXPECT_FALSE(player.sees("wait"));
  player.tap("m_btnGetPrize");
  // Here num is the gain: one chest was there, and 1 + 3 = 4.
  reply("military.rank.award.receive", json(R"({"awardArr": [{"type": 7, "value": {"id": 200101, "num": 3}}]})"));
  EXPECT_EQ(game.data["items"]["200101"]["count"], 4);
  EXPECT_FALSE(player.isEnabled("m_btnGetPrize"));

  game.popups.removeAll();
  open();
  player.tap("m_btnGetPrize");
  // Without an answer the button comes back after 16 seconds. The prize may have been granted all
  // the same, so the late answer still has to switch it off.
  engine.run(16);
  EXPECT_TRUE(player.isEnabled("m_btnGetPrize"));
  reply("military.rank.award.receive", json(R"({"awardArr": []})"));
  EXPECT_FALSE(player.isEnabled("m_btnGetPrize")) << "the answer was late";
}

TEST_F(ArmedStateViewTest, TheNextWeekIsAskedForOnce) {
  // 1060000 milliseconds is second 1060, one minute from now; 61 ticked seconds pass it.
  open(R"({"clearTime": 1060000})");
  EXPECT_EQ(player.text("m_resetTimeLabel"), "165288(00:01:00)");
  player.tick(61);
  EXPECT_EQ(player.text("m_weeklyAward"), "");
  EXPECT_EQ(sent(), "military.rank.info military.rank.info");
  // This answer names the same end, now in the past. Asking again at once would flood the server
  // with questions: after 5 seconds there is none, after 35 there is one.
  reply("military.rank.info", json(R"({"clearTime": 1060000})"));
  player.tick(5);
  EXPECT_EQ(sent(), "military.rank.info military.rank.info") << "a week that is over already has to wait";
  player.tick(30);
  EXPECT_EQ(sent(), "military.rank.info military.rank.info military.rank.info");
}

TEST_F(ArmedStateViewTest, ATappedPrizeIsExplainedUntilTheNextTouch) {
  open();
  const auto prize = player.find("m_listNode")->convertToWorldSpace({60, 60});
  player.tapAt(prize);
  EXPECT_TRUE(player.sees("Full of wood"));
  player.tapAt({600, 840});
  EXPECT_FALSE(player.sees("Full of wood"));
}

TEST_F(ArmedStateViewTest, TheLadderOfAWeekIsFetchedOnce) {
  open();
  player.tap("m_btnPrizeShow");
  EXPECT_TRUE(player.sees("wait"));
  // The second row has no reward and must still be listed.
  reply("military.rank.award.config",
        json(R"({"awardArr": [{"min": 1, "max": 1, "reward": [{"item": 200101, "num": 9}]}, {"min": 2, "max": 5}]})"));
  EXPECT_FALSE(player.sees("wait"));
  EXPECT_TRUE(player.sees("171083(2, 5)"));
  player.tap("9");
  EXPECT_TRUE(player.sees("Full of wood"));
  // This point lies outside the click area, which starts at (20, 100), so the ladder closes and
  // the state view remains.
  player.tapAt({5, 5});
  EXPECT_EQ(game.popups.size(), 1u);
  player.tap("m_btnPrizeShow");
  EXPECT_TRUE(player.sees("171082(1)"));
  EXPECT_EQ(sent(), "military.rank.info military.rank.award.config");
}

class ArmedSkillViewTest : public ArmedStateViewTest {
 protected:
  ArmedSkillViewTest() {
    layouts["ArmedSkillEffectCell_Lua"].size = Size{600, 100};
    place("ArmedSkillView_Lua", "m_skillScrollNode", {0, 300}, {640, 400});
    for (int i = 1; i <= 3; ++i)
      place("ArmedSkillView_Lua", "m_skillButton" + std::to_string(i), {i * 150.0, 800}, {100, 40});
    place("ArmedSkillView_Lua", "m_btnMoreSkill", {300, 200}, {100, 40});
    place("ArmedSkillView_Lua", "m_infoBtn", {500, 200}, {100, 40});
    open();
    player.tap("m_btnSkill");
  }
};

TEST_F(ArmedSkillViewTest, EachCivilizationHasItsSkillsAndEffects) {
  // The view starts with the player's own civilization, 2, and the button of the chosen one is
  // off.
  EXPECT_EQ(lastSent(), json(R"({"type": 2})"));
  EXPECT_FALSE(player.isEnabled("m_skillButton2"));
  // An unknown skill or status is skipped. Three effect texts remain, and the second label holds
  // the third of them, Speed, not Defence.
  reply("military.rank.effect", json(R"({"skillArr": ["91", "none"],
    "statusArr": [{"statusId": "s1"}, {"statusId": "s2"}, {"statusId": "unknown"}, {"statusId": "s3"}]})"));
  EXPECT_TRUE(player.sees("Charge"));
  EXPECT_EQ(player.text("m_armedEffect1"), "Attack +1%");
  EXPECT_EQ(player.text("m_armedEffect2"), "Speed +3%");
  player.tap("m_skillButton1");
  EXPECT_EQ(lastSent(), json(R"({"type": 1})"));
  // The text of s0 is empty, so it leaves no effect to show, and nothing of the previous
  // civilization may stay behind.
  reply("military.rank.effect", json(R"({"skillArr": [], "statusArr": [{"statusId": "s0"}]})"));
  EXPECT_FALSE(player.sees("Charge"));
  EXPECT_TRUE(player.sees("171074"));
  EXPECT_TRUE(player.sees("171073"));
  EXPECT_EQ(player.text("m_armedEffect2"), "");
}

TEST_F(ArmedSkillViewTest, LeadsToTheExchangeAndTheLevelsAndEndsWithTheWeek) {
  player.tap("m_btnMoreSkill");
  EXPECT_EQ(game.hints, std::vector<std::string>{"137782"});
  game.data.set("switches", json(R"({"wr_skill_on": true})"));
  player.tap("m_btnMoreSkill");
  EXPECT_TRUE(player.sees("m_armedPoint"));
  game.popups.removeLast();
  player.tap("m_infoBtn");
  EXPECT_TRUE(player.sees("Major"));
  game.popups.removeLast();
  player.tap("m_btnMoreSkill");
  // The week ends after 1000 seconds, while the exchange lies on top. Once that is removed, the
  // state view must appear, not the skill view.
  player.tick(1001);
  game.popups.removeLast();
  EXPECT_TRUE(player.sees("m_btnSkill")) << "also when it was covered at that moment";
}

}  // namespace
}  // namespace kingdom
