/*
 * Drives the wish screen through its buttons and through pushed server data, and checks the gold,
 * the labels and the button states that follow. The fixture sets up a player with 700 gold, and
 * open() pushes the stakes before it opens the panel, because the panel has nothing to show
 * without them. Each test then taps, answers or refuses the request, and moves time on with
 * tick().
 */
#include "GameFixture.h"
#include "TemporaryFolder.h"
#include "game/LiBao/GoldVow/GoldVowController.h"

namespace kingdom {
namespace {

class GoldVowViewTest : public GameTest {
 protected:
  GoldVowViewTest() {
    game.data = json(R"({"player": {"gold": 700, "uid": "7"}, "switches": {"newcomer_trevi_fountain": true}})");
    // The clock counts seconds while endTime is in milliseconds: 1060000 / 1000 - 1000 leaves 60
    // seconds, shown as 00:01:00.
    game.clocks.set(1000);
  }
  void open(const char* wished = "0", const char* remain = "2") {
    fire("on_init_data", {{"newcomerFountain",
                           {{"wished", wished},
                            {"remain", remain},
                            {"endTime", 1060000},
                            {"confArr", json(R"([{"gold_num": "500"}, {"gold_num": "900"}])")}}}});
    openPanel("game.LiBao.GoldVow.GoldVowView");
  }
  std::int64_t gold() const { return game.data["player"]["gold"].integer(); }
};

TEST_F(GoldVowViewTest, AWishCostsItsStakeAndBringsWhatTheServerSays) {
  EXPECT_FALSE(GoldVowController::getInstance().checkEnableState());
  open();
  EXPECT_TRUE(GoldVowController::getInstance().checkEnableState());
  EXPECT_EQ(player.text("m_timeNumLabel"), "00:01:00");
  player.tap("m_recordButton");
  EXPECT_EQ(game.hints.back(), "9401351");
  player.tap("m_investButton");
  // The second tap falls while the first wish is unanswered and must not stake again.
  player.tap("m_investButton");
  EXPECT_EQ(sent(), "newcomer.wish");
  reply("newcomer.wish", json(R"({"addGold": "600", "nextLv": "2"})"));
  // 700 - 500 staked + 600 won = 800, so the stake is taken together with the answer.
  EXPECT_EQ(gold(), 800);
  EXPECT_EQ(player.text("m_investNumLabel"), "900");
  EXPECT_EQ(player.text("m_surplusNumLabel"), "1");
  player.tap("m_investButton");
  EXPECT_EQ(game.callsOf("YesNoDialog", "gotoPayTips").size(), 1u) << "800 are too few";
  game.data["player"].set("gold", 900);
  player.tap("m_investButton");
  // A nextLv of -1 ends the wishes; the numbers may come as text or as plain numbers.
  reply("newcomer.wish", json(R"({"addGold": 950, "nextLv": "-1"})"));
  EXPECT_EQ(gold(), 950);
  EXPECT_EQ(player.text("m_investLabel"), "9401191");
  EXPECT_FALSE(player.isEnabled("m_investButton"));
  player.tap("m_recordButton");
  EXPECT_EQ(question(), "9401350(600)\n9401350(950)");
}

TEST_F(GoldVowViewTest, ARefusedWishCostsNothing) {
  open("1", "1");
  game.data["player"].set("gold", 1000);
  player.tap("m_investButton");
  refuse("newcomer.wish", "E1");
  EXPECT_EQ(gold(), 1000);
  EXPECT_TRUE(player.isEnabled("m_investButton"));
  player.tick(61);
  EXPECT_EQ(player.text("m_timeLabel"), "9401191");
  fire("purge_controller");
  EXPECT_EQ(openPanel("game.LiBao.GoldVow.GoldVowView"), nullptr);
}

TEST_F(GoldVowViewTest, AWishWithoutAnAnswerKeepsThePlayerFromTheNextStake) {
  open();
  player.tap("m_investButton");
  player.tick(20);
  EXPECT_FALSE(player.isEnabled("m_investButton"));
  // The late answer still counts, and the button is released although 800 gold do not cover the
  // next stake of 900.
  reply("newcomer.wish", json(R"({"addGold": 600, "nextLv": 2})"));
  EXPECT_EQ(gold(), 800);
  EXPECT_TRUE(player.isEnabled("m_investButton"));
}

TEST_F(GoldVowViewTest, TheNextWishWaitsUntilTheGoldHasArrived) {
  const TemporaryFolder root;
  engine.files.setResourceRootPath(root.path);
  // With these animation files present the button stays locked after the answer until the
  // animation has run.
  for (const char* file : {"/skinparticle/goldVow_anim.json", "/sk_goldVow_anim.atlas"})
    engine.files.write(root.path + file, "{}");
  open();
  player.tap("m_investButton");
  reply("newcomer.wish", json(R"({"addGold": 600, "nextLv": 2})"));
  EXPECT_FALSE(player.isEnabled("m_investButton"));
  player.tick(2);
  EXPECT_TRUE(player.isEnabled("m_investButton"));
}

}  // namespace
}  // namespace kingdom
