/*
 * Opens the window of activity 57131 in a simulated game and checks its labels, its buttons and
 * the commands it sends. The fixture supplies the data the window reads; openIn() closes what is
 * open, stores the stage and only then fires the opening event, because the stage decides what the
 * window shows. The world clock starts at 1000 and the activity ends at 1060, so a minute is left
 * unless a test moves the clock.
 */
#include "GameFixture.h"
#include "game/utility/gameConst.h"

namespace kingdom {
namespace {

class ActivityNeutralLandViewTest : public GameTest {
 protected:
  ActivityNeutralLandViewTest() {
    layouts["ActivityNeutralLandView"].places["m_listNode"] = {.size = Size{538, 400}};
    layouts["ActivityNeutralLandView"].places["m_btn"] = {.position = Point{300, 300}};
    place("ActivityShowCellModel", "m_touchNode", {-40, -40}, {80, 80});
    place("ActivityNeutralKingdomView", "m_stepList", {0, 0}, {538, 300});
    layouts["ActivityNeutralKingdomCell"].size = Size{538, 100};
    game.data = json(R"({
      "activities": {"57131": {"id": "57131", "type": 5, "endTime": 1060}}, "cityLevel": 20,
      "player": {"selfServerId": 7, "crossFightSrcServerId": -1}, "rows": {"210001": {"name": "Ore", "color": "3"}},
      "groups": {"sp_load": {"120": {"load": "1000"}}},
      "neutralEvent": {"m_neutralCarry": 500, "m_neutralTotalAdd": 50, "m_neutralMyRank": 0, "m_neutralLoadLimit": 900,
                       "m_neutralRewardsVec": [210001]}})");
    game.clocks.setWorld(1000);
  }
  void openIn(int stage) {
    game.popups.removeAll();
    game.data.set("neutralState", stage);
    fire("open_ActivityViewPlus", {{"id", "57131"}});
  }
};

TEST_F(ActivityNeutralLandViewTest, BeforeItBeginsItTellsWhatCanBeWon) {
  openIn(0);
  EXPECT_TRUE(player.sees("165148"));
  // Rank 0 counts as no rank, so the text 150290 stands in its place.
  EXPECT_EQ(player.text("txt_myCarry"), "165438(150290)") << "without a rank";
  EXPECT_EQ(player.text("txt_kingdomCarry"), "165153(900)");
  EXPECT_EQ(asked("TipsEventController", "setNeutralActivityCanOpen"), json("[true]"));
  game.popups.removeAll();
  EXPECT_EQ(asked("TipsEventController", "setNeutralActivityCanOpen"), json("[false]"));
  EXPECT_EQ(sent(), "");
  // The end itself already counts as over: at exactly 1060 no window opens.
  game.clocks.setWorld(1060);
  openIn(0);
  EXPECT_EQ(game.popups.size(), 0u) << "it is over";
}

TEST_F(ActivityNeutralLandViewTest, WhileItRunsItLeadsToTheMines) {
  openIn(4);
  EXPECT_TRUE(player.sees("165144(165145) 00:01:00 165147"));
  // The load of 1000 raised by the 50 percent of m_neutralTotalAdd gives 1500, shown as 1.5K.
  EXPECT_EQ(player.text("txt_myCarry"), "165153(500/1.5K)");
  EXPECT_EQ(player.text("txt_kingdomCarry"), "165154(50.0%)");
  reply("neutral.worldinfo.list", json(R"({"infolist": [{"stage": "1", "worldid": 101}]})"));
  EXPECT_EQ(player.text("m_nameLabel"), "165160#101");
  player.tap("m_tipBtn");
  EXPECT_TRUE(player.sees("165158"));
  game.popups.removeLast();
  player.tap("btn_reward");
  // The first command went out on opening, the second with the tap on the reward button.
  EXPECT_EQ(sent(), "neutral.worldinfo.list neutral.score.reward.show");
  EXPECT_EQ(game.popups.size(), 1u);
}

TEST_F(ActivityNeutralLandViewTest, WhoIsThereGoesHome) {
  fire("on_init_data", json(R"({"neutralLand": {"enterCD": 90}})"));
  openIn(2);
  EXPECT_FALSE(player.sees("m_btn"));
  game.data["player"].set("serverType", static_cast<int>(ServerType::NeutralLand));
  // The source server now equals selfServerId, 7, and together with the server type this brings up
  // the button that was hidden before.
  game.data["player"].set("crossFightSrcServerId", 7);
  openIn(2);
  player.tap("108572");
  EXPECT_EQ(question(), "165271(00:01:30)");
  game.dialogs.answer(true);
  // Earlier openings may have sent commands too, so just the last word is compared; without a
  // space rfind() yields npos, and adding 1 wraps to 0, which keeps the whole text.
  EXPECT_EQ(sent().substr(sent().rfind(' ') + 1), "neutral.leave");
}

}  // namespace
}  // namespace kingdom
