/*
 * Drives three screens around a match: the opponent in the group, the three times of a knockout
 * match, and the past and coming battles of an alliance. The season is parsed before a screen
 * opens, and each screen then sends a request of its own. What a player may do depends on both,
 * the season for the time and the answer for the battles.
 */
#include "GameFixture.h"
#include "game/dragonWorldCup/DragonWorldCupManager.h"

namespace kingdom {
namespace {

// Signs the player into alliance a1, with the match starting 10, the battle beginning 20 and
// ending 30 seconds after the clock's start.
class MatchScreensTest : public GameTest {
 protected:
  MatchScreensTest() {
    game.data = json(R"({"player": {"isInAlliance": true, "allianceId": "a1"}})");
    DragonWorldCupManager::parseWorldCupData(
        json(R"({"matchStartTime": 1700000010, "battleBeginTime": 1700000020, "battleEndTime": 1700000030})"));
  }
};

TEST_F(MatchScreensTest, TheOpponentInTheGroupAndTheTimeToTheBattle) {
  openWindow("game.dragonWorldCup.DragonWorldCupMatchInfoView");
  EXPECT_EQ(lastSent(), json(R"({"allianceId": "a1"})"));
  // A rank of "0" is shown as 10000+, and the points follow their text directly: 103010 and 12.
  // The battleBeginTime given here, two seconds ahead, counts instead of the season's twenty.
  reply("worldcup.matchInfo", json(R"({"name": "Birch", "abbr": "B", "rank": "0", "winRate": 55, "points": 12,
    "battleBeginTime": 1700000002})"));
  EXPECT_EQ(player.text("m_allianceTxt"), "108596(Birch(B))");
  EXPECT_EQ(player.text("m_rankTxt"), "140023(10000+)");
  EXPECT_EQ(player.text("m_winTxt"), "140033(55%)");
  EXPECT_EQ(player.text("m_scoreTxt"), "10301012");
  EXPECT_EQ(player.text("m_timeTxt"), "140022(00:00:02)");
  // Once the battle has begun, the label is emptied.
  player.tick(3);
  EXPECT_EQ(player.text("m_timeTxt"), "");
}

TEST_F(MatchScreensTest, TimesThatAreStillOpenLeadToTheirRooms) {
  openWindow("game.dragonWorldCup.DragonWorldCupKPMatchView");
  // A time is the number of a two-hour span: 11 gives 22:00-24:00 and 0 gives 0:00-2:00. So 0 is a
  // chosen time, and -1 marks one that is still open. The right side has no data and stays closed.
  reply("worldcup.kpMatchInfo", json(R"({"self": {"name": "Ash", "time1": 11, "time2": "0", "time3": -1}})"));
  EXPECT_EQ(player.text("m_alaNameLeft"), "108596(Ash)");
  EXPECT_TRUE(player.sees("22:00-24:00"));
  EXPECT_TRUE(player.sees("0:00-2:00"));
  for (const char* closed : {"m_leftTime1", "m_leftTime2", "m_rightTime1", "m_rightTime3"})
    EXPECT_FALSE(player.isEnabled(closed)) << closed;
  player.tap("m_leftTime3");
  EXPECT_EQ(game.popups.size(), 1u);
  EXPECT_TRUE(player.isEnabled("m_sureBtn"));
}

TEST_F(MatchScreensTest, TheBattlesOfAnAllianceTheLatestOnTop) {
  place("DragonWorldCupAllianceMessageView", "m_listNode", {0, 0}, {640, 700});
  layouts["DragonWorldCupAllianceCell"].size = Size{640, 200};
  const char* battles = R"({"name": "Ash", "enemy": [{"name": "Birch", "round": 1, "result": "1"},
                                                     {"name": "Cedar", "round": 2}]})";
  auto view = openPanel("game.dragonWorldCup.DragonWorldCupAllianceMessageView", {{"allianceId", "a1"}});
  reply("worldcup.championDetail", json(battles));
  // A greater y is higher on the screen, so round 2 stands above round 1.
  EXPECT_GT(player.find("140268(2)")->convertToWorldSpace({}).y, player.find("140268(1)")->convertToWorldSpace({}).y);
  EXPECT_TRUE(player.sees("140274")) << "the time of the second one can be chosen";
  EXPECT_FALSE(player.sees("140274#2"));
  // matchStartTime is reached, and with it the choice of a time ends.
  player.tick(10);
  EXPECT_FALSE(player.sees("140274"));
  player.tick(10);
  EXPECT_FALSE(player.sees("140013"));
  // At battleBeginTime itself the battle can't be entered from here yet; one second later it can.
  player.tick(1);
  player.tap("140013");
  EXPECT_EQ(lastSent(), json(R"({"allianceId": "a1", "isOb": false})"));
  view->closeSelf();

  view = openPanel("game.dragonWorldCup.DragonWorldCupAllianceMessageView", {{"allianceId", "b1"}});
  // Between opening and answer the list must be empty, or the battles of a1 would appear under b1.
  EXPECT_FALSE(player.sees("140268(1)")) << "of the alliance before";
  reply("worldcup.championDetail", json(battles));
  EXPECT_TRUE(player.sees("140268(1)"));
  // The battle is still running, so it is the foreign alliance that keeps the button away.
  EXPECT_FALSE(player.sees("140013")) << "others fight by themselves";
}

}  // namespace
}  // namespace kingdom
