/*
 * Checks how prizes are laid out and shown, and how a shared post reaches the server. Most tests
 * open a screen, answer its request with JSON through reply and then read the texts that the
 * player sees, so the order open, reply, look matters. The box test calls the layout function
 * directly on a scroll view of its own.
 */
#include "GameFixture.h"
#include "engine/ScrollView.h"
#include "game/LiBao/prizeBoxes.h"

namespace kingdom {
namespace {

class WorldCupPrizesTest : public GameTest {
 protected:
  WorldCupPrizesTest() {
    game.data = json(R"({"rewardNames": {"0": "Wood", "5": "Gold"}, "rows": {"200101": {"name": "Sword"}},
      "items": {"200101": {"name": "Sword"}}})");
  }
};

TEST_F(WorldCupPrizesTest, BoxesStandBelowEachOtherTheFirstOnTop) {
  const auto list = make<ScrollView>(Size{640, 300});
  const Reward gold{.type = 5, .amount = 10};
  showPrizeBoxes(*list, {{"first", {gold, gold}}, {"second", {gold}}});
  EXPECT_EQ(list->getScrollSize(), (Size{598, 462}));
  const auto& boxes = list->getContainer()->getChildren();
  // Children run from the bottom up: the lowest box starts at 8 and is 164 high, so it ends at
  // 172, and a gap of 8 puts the next one at 180.
  EXPECT_EQ(boxes[0]->getPosition(), (Point{23, 8}));
  EXPECT_EQ(boxes[0]->getContentSize(), (Size{600, 164}));
  EXPECT_EQ(boxes[1]->getPosition(), (Point{23, 180}));
  // A second call replaces the boxes of the first instead of adding to them.
  showPrizeBoxes(*list, {});
  EXPECT_EQ(list->getContainer()->getChildren().size(), 0u);
}

TEST_F(WorldCupPrizesTest, TheGroupStagePaysWinnersAndLosers) {
  place("DragonWorldCupGroupPrizeView", "m_listNode", {0, 100}, {640, 700});
  openPanel("game.dragonWorldCup.DragonWorldCupRankView");
  player.tap("m_rewardBtn");
  reply("worldcup.scoreReward", json(R"({
    "win": [{"min": 1, "max": "3", "reward": [{"type": 5, "value": 100}]}, {"min": 4, "max": -1}, {"min": 5}],
    "lose": [{"min": 1, "max": 1, "reward": [{"type": 7, "value": {"id": "200101", "num": 2}}]}]})"));
  // The upper end comes as the text "3" and must still be read as a number, while -1 means that
  // the range has no end and takes the other wording.
  EXPECT_TRUE(player.sees("140200(1, 3)"));
  EXPECT_TRUE(player.sees("140199(4)"));
  EXPECT_FALSE(player.isEnabled("m_winBtn"));
  player.tap("m_loseBtn");
  EXPECT_TRUE(player.sees("Sword"));
  EXPECT_FALSE(player.sees("140199(4)"));
}

TEST_F(WorldCupPrizesTest, TheLastRoundPaysMost) {
  place("DragonWorldCupKnockRewardView", "m_infoList", {0, 100}, {640, 700});
  for (const bool playOff : {false, true}) {
    const auto view = openPanel("game.dragonWorldCup.DragonWorldCupKnockRewardView", {{"playOff", playOff}});
    EXPECT_TRUE(player.sees("wait"));
    reply(playOff ? "worldcup.finalReward" : "worldcup.turnsReward",
          json(R"({"award": [{"round": 1}, {"round": "3"}, {"round": 2}]})"));
    EXPECT_FALSE(player.sees("wait"));
    // Heights grow upwards, so negated keys make the map run from the top text to the lowest.
    std::map<double, std::string> byHeight;
    for (const char* text : {"140268(1)", "140268(2)", "140268(3)", "140254", "140255"}) {
      if (player.sees(text)) byHeight[-player.find(text)->convertToWorldSpace({}).y] = text;
    }
    std::string shown;
    for (const auto& [height, text] : byHeight) shown += text + " ";
    // The rounds are told as 1, 3, 2, so the order seen here is the view's own and not that of the
    // answer.
    EXPECT_EQ(shown, playOff ? "140254 140268(3) 140255 " : "140268(3) 140268(2) 140268(1) ");
    view->closeSelf();
  }
}

TEST_F(WorldCupPrizesTest, WhoSharesTellsTheServerOnceThePostIsMade) {
  game.data.set("player",
                json(R"({"shareFbmap": {"wag_fb": {"name": "1", "caption": "2", "link": "there", "ref": "r"}}})"));
  openWindow("game.dragonWorldCup.DragonWorldCupShareView");
  reply("worldcup.getShareReward", json(R"({"reward": [{"type": 5, "value": 1500}]})"));
  EXPECT_TRUE(player.sees("X1,500"));
  player.tap("m_btnFBShare");
  EXPECT_EQ(game.callsOf("FBUtiliesInLua", "fbPublishFeedDialog").size(), 0u) << "first the log-in";
  player.tap("m_btnFBShare");
  EXPECT_EQ(asked("FBUtiliesInLua", "fbPublishFeedDialog"), json(R"(["1", "2", null, "there", null, 1, "r"])"));
  EXPECT_FALSE(player.isEnabled("m_btnFBShare"));
  // The server isn't told in the same step as the post; worldcup.share goes out with the next
  // tick.
  EXPECT_EQ(sent(), "worldcup.getShareReward");
  player.tick(1);
  EXPECT_EQ(sent(), "worldcup.getShareReward worldcup.share");
  EXPECT_EQ(game.popups.size(), 0u);
}

}  // namespace
}  // namespace kingdom
