/*
 * Plays the gold carnival window against made-up server replies and reads its labels, bar and
 * button. Opening the window sends paylottery.info; answer() then speaks for the server, and the
 * window asks again after about a minute, provided the last request was answered. A text without
 * an entry in game.data shows up as its key, which is why the expected labels hold numbers.
 */
#include "GameFixture.h"
#include "game/controller/ActivityController.h"

namespace kingdom {
namespace {

class CarnivalTest : public GameTest {
 protected:
  CarnivalTest() {
    game.data = json(R"({"activities": {"57161": {"id": "57161"}}, "texts": {"9401147": "Luck"}})");
    place("Activity_GoldCoinCarnival", "m_bgNode", {20, 100}, {600, 600});
  }
  // Fields that no test varies stay fixed: totalGold is 900, so remain 300 leaves 600 as given
  // out, and maxLucky is 40, so luck 10 fills a quarter of the bar.
  void answer(int remain, int luck, const Value& bonus = {}) {
    reply("paylottery.info", {{"totalGold", "900"},
                              {"remainGold", std::to_string(remain)},
                              {"getGold", "12"},
                              {"luckyNum", std::to_string(luck)},
                              {"maxLucky", "40"},
                              {"lastGold", "7"},
                              {"lastLuckyNum", "3"},
                              {"lastBonus", bonus}});
  }
  std::string lines() const {
    return player.text("m_congratulationLabel") + " " + player.text("m_goldCionLabel") + " " +
           player.text("m_goldCionLeftLabel") + " " + player.text("m_goldCionLeftNumLabel") + " " +
           player.text("m_acquireLabel") + " " + player.text("m_goldCion2Label");
  }
};

TEST_F(CarnivalTest, ThePoolIsShownAndAskedForOnceAMinute) {
  ActivityController::openActUI("57161");
  player.tap("m_participateButton");
  EXPECT_EQ(game.popups.size(), 1u) << "nothing is known yet";
  answer(300, 10);
  EXPECT_EQ(lines(), "9401144 300 9401145 600 9401146 12");
  EXPECT_EQ(player.text("m_barNumTxt"), "Luck 10/40");
  EXPECT_EQ(player.find("m_progress")->getScaleX(), 0.25);
  player.tick(60);
  EXPECT_EQ(sent(), "paylottery.info");
  player.tick(2);
  EXPECT_EQ(sent(), "paylottery.info paylottery.info");
  player.tick(90);
  EXPECT_EQ(sent(), "paylottery.info paylottery.info") << "it waits for the answer";
}

TEST_F(CarnivalTest, AnEmptyPoolSendsNobodyToTheShop) {
  ActivityController::openActUI("57161");
  answer(0, 0);
  EXPECT_FALSE(player.sees("m_progress"));
  EXPECT_EQ(player.text("m_everydayLabel"), "105801");
  EXPECT_FALSE(player.isEnabled("m_participateButton"));
  player.tick(61.5);
  answer(5, 0);
  EXPECT_EQ(player.text("m_everydayLabel"), "9401153");
  player.tap("m_participateButton");
  // A count of 1 would also hold if the tap did nothing, as before the first reply, so the
  // vanished button is what proves that the tap had an effect.
  EXPECT_EQ(game.popups.size(), 1u);
  EXPECT_FALSE(player.sees("m_participateButton"));
}

TEST_F(CarnivalTest, AfterAPurchaseItTellsWhatThatHasWon) {
  // Of these strings just "1" counts as a bonus; "true" is treated like "0".
  for (const auto& [bonus, text] :
       {std::pair(Value("1"), "9401155"), {Value("0"), "9401151"}, {Value("true"), "9401151"}}) {
    openWindow("game.activity.GoldCoinCarnival.Activity_GoldCoinCarnival", {{"id", "57161"}, {"origin", 1}});
    answer(300, 10, bonus);
    EXPECT_EQ(lines(), std::string(text) + " 7 9401152 3 9401144 300");
    game.popups.removeAll();
  }
}

}  // namespace
}  // namespace kingdom
