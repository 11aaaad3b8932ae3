/*
 * Checks the list of players ranked by what they have given. A test opens the window, which sends
 * a request, answers with some rows and reads the labels. The second test moves between two
 * kingdoms to see that their lists stay apart.
 */
#include "HallFixture.h"
#include "kingrights/KingRightsDataPlus.h"

namespace kingdom {
namespace {

class HallRankTest : public HallTest {
 protected:
  HallRankTest() {
    place("KingRightsRankLuaView", "m_listNode", {10, 100}, {620, 600});
    layouts["KingRightsRankLuaCell"].size = Size{620, 110};
  }
  void open() { openPanel("kingrights.KingRightsRankViewPlus", {{"path", ""}}); }
};

TEST_F(HallRankTest, PlayersStandInTheOrderOfWhatTheyHaveGiven) {
  open();
  EXPECT_EQ(lastSent(), Value());
  // Ann is the player herself, by her uid 7. Her alliance has no name, so her "abbr" is not shown,
  // while Bo becomes "(N)Bo".
  answer("silver.contribute.rank", {{"myRanking", 2}, {"serverRanking", json(R"([
      {"uid": "9", "name": "Bo", "alliancename": "North", "abbr": "N", "contributeSum": 5000},
      {"uid": "7", "name": "Ann", "alliancename": "", "abbr": "X", "contributeSum": 400},
      {"uid": "8", "name": "Cy"}, {"uid": "5", "name": "Di"}])")}});
  EXPECT_EQ(player.text("m_timeTitleText"), "Place 2");
  EXPECT_TRUE(player.sees("(N)Bo"));
  EXPECT_TRUE(player.sees("Ann"));
  EXPECT_TRUE(player.sees("5,000"));
  EXPECT_TRUE(player.sees("m_sprBG1"));
  EXPECT_FALSE(player.sees("m_sprBG2")) << "the own row has a ground of its own";
  EXPECT_TRUE(player.sees("m_numspr2"));
  EXPECT_EQ(player.text("m_numText"), "4");
  // Positions count within each row's cell. Without an alliance the name stands 15 lower.
  EXPECT_EQ(player.find("(N)Bo")->getPositionY(), player.find("Ann")->getPositionY() + 15);
  player.tap("m_tipBtn");
  EXPECT_EQ(asked("LuaController", "showTipsView"), Value::list({"146380"}));
}

TEST_F(HallRankTest, EachKingdomHasItsOwnList) {
  open();
  answer("silver.contribute.rank", {{"serverRanking", json(R"([{"uid": "9", "name": "Bo"}])")}});
  game.popups.removeAll();
  KingRights::getInstance().viewKingdom(9);
  open();
  EXPECT_EQ(lastSent(), Value({{"serverid", "9"}}));
  EXPECT_FALSE(player.sees("Bo"));
  answer("silver.contribute.rank", {{"myRanking", 0}, {"serverRanking", Value::list()}});
  // An empty list shows a text instead, and ranking 0 reads "none".
  EXPECT_EQ(player.text("m_lblTip"), "146382");
  EXPECT_EQ(player.text("m_timeTitleText"), "Place none");
  game.popups.removeAll();
  KingRights::getInstance().viewKingdom(0);
  open();
  // The request is refused, so Bo can only come from the list kept from the first answer.
  refuseHall("silver.contribute.rank");
  EXPECT_TRUE(player.sees("Bo"));
}

}  // namespace
}  // namespace kingdom
