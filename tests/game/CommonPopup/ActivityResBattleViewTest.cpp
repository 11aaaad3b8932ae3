/*
 * Checks the countdown rule of the resource battle by itself and then the window that uses it. The
 * rule takes the battle's times and the current time and tells what the player waits for and how
 * long. The window tests feed the same kind of numbers through the game data, set the world clock
 * in openAt() and fire the opening event, then follow the labels as time ticks and the taps that
 * lead to the map. Scene 11 matters for those taps: the window switches to it from elsewhere, but
 * asks the map itself when it is already there.
 */
#include "GameFixture.h"
#include "game/CommonPopup/resBattleRules.h"

namespace kingdom {
namespace {

TEST(ResBattleRules, ThePlayerWaitsForTheNextRoundUntilTheLast) {
  using enum ResBattleWait::Until;
  const struct {
    std::int64_t now, round, roundLength;
    std::optional<ResBattleWait> expected;
  } cases[] = {
      {999, 2, 3600, ResBattleWait{Start, 1}},           {100'001, 2, 3600, ResBattleWait{Over, 0}},
      {100'000, 5, 3600, ResBattleWait{End, 0}},         {19'990, 2, 3600, ResBattleWait{NextRound, 10}},
      {20'100, 2, 3600, ResBattleWait{NextRound, 3500}}, {27'200, 2, 3600, ResBattleWait{NextRound, 0}},
      {20'100, 4, 3600, ResBattleWait{End, 79'900}},     {20'100, 2, 0, std::nullopt},
  };
  for (const auto& c : cases) {
    const ResBattle battle{1000, 100'000, c.round, 5, 20'000, c.roundLength};
    EXPECT_EQ(resBattleWait(battle, c.now), c.expected) << c.now << " in round " << c.round;
  }
}

class ActivityResBattleViewTest : public GameTest {
 protected:
  ActivityResBattleViewTest() {
    layouts["ActivityResBattleView"].places["m_listNode"] = {.size = Size{538, 400}};
    layouts["ActivityResBattleView"].places["m_btn"] = {.position = Point{300, 300}};
    place("ActivityShowCellModel", "m_touchNode", {-40, -40}, {80, 80});
    game.data = json(R"({
      "activities": {"57103": {"id": "57103", "type": 28, "startTime": 1000, "endTime": 100000}},
      "resBattle": {"highestLevel": 2, "hours": 1, "round": 2, "rounds": 5, "roundEnd": 20000, "bestTile": 77,
                    "leftByLevel": {"1": 8, "2": 3}, "leftByKind": {"0": 6, "1": 5, "200": 4},
                    "tileByKind": {"0": 500, "200": 700}},
      "world": {"selfPoint": [12, 0]}})");
  }
  // The returned Value refers to the stored data, so set() on it changes what the window reads.
  Value battle() { return game.data["resBattle"]; }
  void openAt(std::int64_t time) {
    game.clocks.setWorld(static_cast<double>(time));
    fire("open_ActivityViewPlus", {{"id", "57103"}});
  }
};

TEST_F(ActivityResBattleViewTest, ShowsWhatIsLeftAndCountsDown) {
  openAt(20100);
  EXPECT_EQ(player.text("m_cutDownTipLabel"), "153037");
  EXPECT_EQ(player.text("m_cutDownLabel"), "00:58:20");
  EXPECT_TRUE(player.find("153014\n153039(1, 8)\n153039(2, 3)\n"));
  EXPECT_EQ(player.text("m_numLabel#2"), "5");
  player.tick(1);
  EXPECT_EQ(player.text("m_cutDownLabel"), "00:58:19");

  // With rounds of no length the rule has no answer, and the label keeps its last text.
  battle().set("hours", 0);
  player.tick(1);
  EXPECT_EQ(player.text("m_cutDownLabel"), "00:58:19") << "without rounds nothing new can be told";
}

TEST_F(ActivityResBattleViewTest, OpensWithWhateverTheServerTells) {
  // Sums and differences of these extremes do not fit into 64 bits, so the countdown has to cope
  // with them both on opening and on a tick.
  for (const std::int64_t number : {INT64_MAX, INT64_MIN}) {
    for (const char* field : {"highestLevel", "hours", "round", "rounds", "roundEnd"}) battle().set(field, number);
    openAt(20100);
    Value(game.data["activities"]["57103"]).set("endTime", number);
    player.tick(1);
  }
  EXPECT_EQ(errors, std::vector<std::string>{});
}

TEST_F(ActivityResBattleViewTest, ExplainsTheBattleBeforeItStarts) {
  openAt(999);
  EXPECT_EQ(player.text("m_cutDownTipLabel"), "150283");
  EXPECT_EQ(player.text("m_cutDownLabel"), "00:00:01");
  EXPECT_FALSE(player.front()->find("m_btn")->isVisible());
  // The clock reaches 1000, the start, and the open window changes from the wait for the start to
  // that for the next round.
  player.tick(1);
  EXPECT_EQ(player.text("m_cutDownTipLabel"), "153037");
  EXPECT_TRUE(player.find("153013(1, 2, 1)"));
}

TEST_F(ActivityResBattleViewTest, AFieldIsATapAway) {
  openAt(20100);
  // The first one is the popup's.
  player.tap("m_touchNode#3");  // some are left, but nobody knows where
  player.tap("m_touchNode#4");
  // A field without a known tile gives a hint and leaves the window open.
  EXPECT_EQ(game.hints, (std::vector<std::string>{"113229", "113229"}));
  EXPECT_EQ(game.popups.size(), 1u);
  player.tap("m_touchNode#7");
  // Tile 700 is that of kind 200 in tileByKind.
  EXPECT_EQ(asked("SceneController", "gotoScene"), json("[11, false, true, 700]"));
  EXPECT_EQ(game.popups.size(), 0u);

  game.data.set("scene", 11);
  openAt(20100);
  player.tap("m_touchNode#2");
  EXPECT_EQ(asked("WorldMapView", "gotoTilePoint"), json("[[500, 0]]"));
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(ActivityResBattleViewTest, TheButtonLeadsToTheBestFieldOrHome) {
  openAt(20100);
  player.tap("m_btn");
  EXPECT_EQ(asked("AllianceManager", "setGoToWorldType"), json("[4]"));
  EXPECT_EQ(asked("SceneController", "gotoScene")[3], 77);
  // A best tile of 0 means there is none, so the button falls back to the player's own point,
  // where (12, 0) becomes tile 12.
  battle().set("bestTile", 0);
  openAt(20100);
  player.tap("m_btn");
  EXPECT_EQ(asked("SceneController", "gotoScene")[3], 12);

  game.data.set("scene", 11);
  openAt(20100);
  player.tap("m_btn");
  EXPECT_EQ(game.popups.size(), 0u);
  EXPECT_EQ(game.callsOf("WorldMapView", "onTouchMiniBtn").size(), 1u);
}

}  // namespace
}  // namespace kingdom
