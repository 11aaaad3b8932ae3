/*
 * Tests the alliance's sciences at three depths: pure functions that choose the floors in sight
 * and the scroll position, the screen with its folding floors and research button, and the
 * commands behind donations and recommendations. The screen tests share one set of data with a
 * science ready for research, a finished one and one on a locked floor. They change the game's
 * data first and post a notice afterwards, as the screen takes up new values when it is told of
 * them.
 */
#include "GameFixture.h"
#include "game/alliance/scienceCommands.h"
#include "game/alliance/sciences.h"

namespace kingdom {
namespace {

// Numbers the floors from 1 in the order given, so {10, 20, 30} becomes floors 1 to 3.
std::vector<ScienceFloor> floorsFrom(const std::vector<std::int64_t>& neededPoints) {
  std::vector<ScienceFloor> floors;
  for (const auto points : neededPoints)
    floors.push_back({.number = static_cast<std::int64_t>(floors.size()) + 1, .neededPoints = points});
  return floors;
}

TEST(ScienceFloorsTest, ReachableFloorsAndTheNextAreInSight) {
  // Writes each floor as its number and a sign: "-" for locked, "+" for open and "?" for neither.
  const auto inSight = [](std::int64_t points) {
    std::string shown;
    for (const auto& floor : floorsInSight(floorsFrom({10, 20, 30}), points))
      shown += std::to_string(floor.number) + (floor.isLocked ? "-" : floor.isOpen ? "+" : "?");
    return shown;
  };
  EXPECT_EQ(inSight(9), "1-");
  // Exactly the needed points are enough: with 10, floor 1 is open and floor 2 is the next one,
  // shown locked. Floor 3 stays out of sight.
  EXPECT_EQ(inSight(10), "1+2-");
  EXPECT_EQ(inSight(30), "1+2+3+");
  EXPECT_TRUE(floorsInSight({}, 5).empty());
}

TEST(ScienceFloorsTest, TheListBeginsWithTheRecommendedScience) {
  // Two floors of three sciences and a locked one: 90 + 3 * 155 = 555 twice, and 90.
  std::vector<ScienceRow> rows;
  for (std::int64_t floor = 1; floor <= 2; ++floor) {
    rows.push_back({.floor = floor});
    for (std::int64_t id = 1; id <= 3; ++id) rows.push_back({.floor = floor, .science = floor * 10 + id});
  }
  rows.push_back({.floor = 3});
  // The rows are 1200 high and the view 400, so the last page begins at 800. Science 2 on floor 2
  // starts at 555 + 90 + 155 = 800, and the result is that page rather than 780, which the margin
  // of 20 would give.
  const struct {
    std::int64_t floor, place;
    double way;
  } cases[] = {
      {1, 1, 0},    // in view at the top
      {1, 3, 380},  // 90 + 2 * 155, and 20 above it
      {2, 1, 625},  // 555 + 90, and 20 above it
      {2, 2, 800},  // the last page
      {3, 1, 800},  // folded in
      {4, 1, 800},  // out of sight
  };
  for (const auto& one : cases)
    EXPECT_EQ(scrollToScience(rows, one.floor, one.place, 400, 20), one.way) << one.floor << ":" << one.place;
  EXPECT_EQ(scrollToScience(rows, 2, 3, 2000, 20), 0) << "everything is in view";
}

class AllianceScienceViewTest : public GameTest {
 protected:
  void SetUp() override {
    // The research button needs a spot of its own within the row, so that a touch on it can be
    // told from a touch on the science.
    layouts.configure(json(R"({
      "AllScienceTCell_lua": {"size": [600, 90]},
      "AllScienceCell_lua": {"size": [600, 155], "nodes": {"m_yesTouchNode": {"at": [520, 100], "size": [50, 50]}}}})"));
    game.data.set("texts", json(R"({"102272": "Lv {0}", "115162": "{0} of {1}", "115578": "All of {0}"})"));
    game.data.set("player", json(R"({"allianceInfo": {"rank": 4, "accPoint": 12500}})"));
    // Masonry has all its stars and all its progress, so it only waits for a leader. Carpentry is
    // at its highest level, and Alchemy needs 50 points while the alliance has 20.
    game.data.set("allianceScience", json(R"({"points": 20, "floors": {"1": [101, 102], "2": [201]}, "sciences": {
      "101": {"name": "Masonry", "lockPoints": 0, "level": 1, "maxLv": 5, "sumStars": 2, "curStar": 2, "needPro": 10,
              "currentPro": 10, "lowDonateNum": 3},
      "102": {"name": "Carpentry", "level": 5, "maxLv": 5, "sumStars": 2},
      "201": {"name": "Alchemy", "lockPoints": 50, "level": 0, "maxLv": 5, "sumStars": 3, "needPro": 10}}})"));
  }
  Value science(const char* id) { return game.data["allianceScience"]["sciences"][id]; }
  std::size_t popups() const { return game.popups.size(); }
};

TEST_F(AllianceScienceViewTest, ALeaderStartsAResearchThatMembersHavePaidFor) {
  fire("open_AllianceScienceView");
  EXPECT_EQ(player.text("m_contrLabel"), "12,500");
  EXPECT_TRUE(player.find("Master")) << "Carpentry can rise no further";
  player.tap("m_yesTouchNode");
  player.tap("m_yesTouchNode");
  EXPECT_EQ(game.callsOf("ScienceController", "startResearchAllSc").size(), 1u) << "it is on its way";
  // The row changes to the level being researched, 2, and loses its button.
  player.tick(1);
  EXPECT_EQ(player.text("m_nextLvLabel"), "Lv 2");
  EXPECT_THROW(player.find("m_yesTouchNode"), Error);
  player.tick(29.5);
  EXPECT_EQ(player.text("m_timeLabel"), "00:00:30");
  // The end of the time alone doesn't raise the level. That takes new data and a notice from the
  // game.
  player.tick(60);
  EXPECT_EQ(player.text("m_nextLvLabel"), "Lv 2") << "until the game has news";
  science("101").set("level", 2);
  science("101").set("curStar", 0);
  CCSafeNotificationCenter::postNotification("msg_al_science_push", 101);
  EXPECT_EQ(player.text("m_lvLabel"), "Lv 2");
}

TEST_F(AllianceScienceViewTest, OthersCannotAndTheGuideIsForLeadersToo) {
  fire("open_AllianceScienceView");
  // The rank drops while the button is still on screen. The tap must check the rank again: it
  // starts nothing and takes the button away.
  game.data.set("player", json(R"({"allianceInfo": {"rank": 3}})"));
  player.tap("m_yesTouchNode");
  EXPECT_EQ(game.callsOf("ScienceController", "startResearchAllSc").size(), 0u) << "no leader any more";
  EXPECT_FALSE(player.sees("m_yesTouchNode"));
  game.popups.removeLast();
  fire("open_AllianceScienceView");
  EXPECT_FALSE(player.sees("m_yesTouchNode"));
  EXPECT_FALSE(player.sees("m_guideBtn"));
}

TEST_F(AllianceScienceViewTest, SciencesThatTheGameHasDroppedGo) {
  fire("open_AllianceScienceView");
  game.data.set("allianceScience", Value::dictionary());
  CCSafeNotificationCenter::postNotification("msg_update_all_sc_da");
  EXPECT_FALSE(player.sees("Master"));
}

TEST_F(AllianceScienceViewTest, AFingerThatLeavesTheResearchButtonMeansTheScience) {
  fire("open_AllianceScienceView");
  // The finger goes down on the button and lifts 100 points to its left, still inside the row,
  // which is 600 wide. The science opens in a second popup and no research starts.
  player.drag("m_yesTouchNode", {-100, 0});
  EXPECT_EQ(popups(), 2u);
  EXPECT_EQ(game.callsOf("ScienceController", "startResearchAllSc").size(), 0u);
}

TEST_F(AllianceScienceViewTest, AFloorWithoutAListOfSciencesIsLeftOut) {
  // Floor 1 holds a dictionary in place of a list, so it is skipped, while floor 2 keeps its own
  // number.
  game.data.set("allianceScience", json(R"({"floors": {"1": {"1": 101}, "2": [201]}})"));
  const auto floors = allianceScienceFloors();
  ASSERT_EQ(floors.size(), 1u);
  EXPECT_EQ(floors[0].number, 2);
}

TEST_F(AllianceScienceViewTest, FloorsFoldAndTheLockedOneOnlyShowsWhatComes) {
  fire("open_AllianceScienceView");
  EXPECT_EQ(player.text("m_titleLabel#2"), "20 of 50");
  player.tap("m_floorLabel");
  EXPECT_THROW(player.find("Masonry"), Error);
  // A tap on the locked floor unfolds it. Its science can be seen, but a tap on it brings a hint
  // instead of a popup.
  player.tap("R2");
  player.tap("Alchemy");
  EXPECT_EQ(game.hints, std::vector<std::string>{"115806"});
  EXPECT_EQ(popups(), 1u);
  // Reaching exactly 50 points opens the floor, once the notice has made the screen look again.
  Value(game.data["allianceScience"]).set("points", 50);
  CCSafeNotificationCenter::postNotification("msg_al_science_push", 201);
  player.tap("Alchemy");
  EXPECT_EQ(popups(), 2u);
}

TEST_F(AllianceScienceViewTest, AMemberGivesUntilTheScienceHasEnough) {
  // Half of the progress is missing, so this science still takes donations.
  science("101").set("currentPro", 5);
  fire("open_AllianceScienceView");
  player.tap("Masonry");
  EXPECT_EQ(player.text("m_progressLabel"), "5/10");
  EXPECT_EQ(game.callsOf("ScienceController", "startDonateRefresh").size(), 0u) << "donations are left";
  player.tap("m_donateBtn");
  player.tap("m_donateBtn");
  EXPECT_EQ(sent(), "al.science.donate") << "one at a time";
  // The reply names only what has changed. It brings the progress to 10 of 10, after which another
  // tap must send nothing.
  reply("al.science.donate", json(R"({"accPoint": 12600, "allianceScience": [{"id": 101, "currentPro": 10}]})"));
  EXPECT_EQ(player.text("m_progressLabel"), "10/10");
  player.tap("m_donateBtn");
  EXPECT_EQ(sent(), "al.science.donate") << "it takes no more";
  // Closing the popup uncovers the list, which must show the new points and, as Masonry is now
  // paid for, the research button.
  player.tap("m_closeBtn");
  EXPECT_EQ(player.text("m_contrLabel"), "12,600");
  EXPECT_TRUE(player.find("m_yesTouchNode"));
}

TEST_F(AllianceScienceViewTest, WhoLackedAResourceComesBackToTheDonation) {
  fire("open_AllianceScienceView");
  player.tap("Carpentry");
  player.tap("m_closeBtn");
  openPanel("game.alliance.AllianceHelpView");
  // The flag is set while another panel covers the screen. On return the science that was open
  // last comes up again, and closing it must not bring it up a second time.
  host("GlobalData").call("shared").setProperty("alscience_lackres", true);
  game.popups.removeLast();
  EXPECT_EQ(player.text("m_nameLabel"), "Carpentry");
  player.tap("m_closeBtn");
  EXPECT_EQ(popups(), 1u) << "once";
}

TEST_F(AllianceScienceViewTest, MissingSciencesAreFetchedAndThenShown) {
  // The copy is needed because the data is replaced on the next line and put back before the
  // reply.
  const Value all = game.data["allianceScience"].copy();
  game.data.set("allianceScience", json(R"({"points": 0})"));
  Value(game.data["player"]).set("scienceInfo", json(R"({"IsHasData": false})"));
  fire("open_AllianceScienceView");
  EXPECT_EQ(sent(), "science.data.init");
  EXPECT_THROW(player.find("Masonry"), Error);
  game.data.set("allianceScience", all);
  reply("science.data.init", json(R"({"allianceScience": [{"id": 101, "level": 3}]})"));
  EXPECT_TRUE(player.find("Masonry"));
  // The reply holds alliance sciences only, so it must not reset those of the player.
  EXPECT_EQ(game.callsOf("ScienceInfo", "initSelf").size(), 0u) << "the player's own sciences stay";
}

TEST_F(AllianceScienceViewTest, ARecommendationIsMarkedOnceTheServerHasIt) {
  recommendScience(101, true);
  EXPECT_EQ(lastSent(), json(R"({"scienceId": "101", "isuse": 1})"));
  // The mark waits for the server's consent, so a recommendation that is never confirmed leaves no
  // trace.
  EXPECT_FALSE(allianceScience(101).isRecommended);
  // The reply names no science, so the id has to be remembered from the command.
  reply("al.targetscience.set");
  EXPECT_TRUE(allianceScience(101).isRecommended);
  EXPECT_EQ(posted("msg.recommend.al.science"), json(R"([{"m_isuse": 1, "m_scienceId": 101}])"));
  recommendScience(999, true);
  reply("al.targetscience.set");
  EXPECT_EQ(posted("msg.recommend.al.science").size(), 1u) << "nobody knows that one";
}

}  // namespace
}  // namespace kingdom
