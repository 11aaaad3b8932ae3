/*
 * Drives two event screens, one made of tiles and one of tabs with adverts, through simulated
 * taps, drags and clock ticks. The fixture fixes the time and four events around it, so that the
 * stage of each event is known, and gives nodes a place and size that touches can hit. A test
 * fires the event that opens a screen, acts as the player, then reads labels or the calls that
 * reached the game.
 */
#include "GameFixture.h"
#include "game/controller/activityStage.h"

namespace kingdom {
namespace {

class ActivityCenterTest : public GameTest {
 protected:
  ActivityCenterTest() {
    // All event times below are relative to this 1000: Spring and Summer run, Autumn starts in 50
    // seconds and Winter ended at 200.
    game.clocks.set(1000);
    place("ActivityListView", "m_infoList", {0, 0}, {639, 700});
    place("ActivityListCell_v3", "m_touchNode", {0, 0}, {213, 220});
    place("ActivityListView_New", "m_listTableView", {0, 0}, {640, 500});
    place("ActivityListView_New", "m_picNode", {0, 560}, {640, 236});
    place("ActivityListView_New", "m_adLayer", {0, 560}, {640, 236});
    place("ActivityListCell_New", "m_touchlayer", {0, 0}, {640, 140});
    place("ActivityListCell_New", "m_iconListNode", {0, 0}, {162, 54});
    layouts["ActivityListCell_New"].size = Size{640, 140};
    game.data.set("activities", json(R"({
      "57000": {"name": "Spring", "startTime": 900, "endTime": 1100, "recommend": 1, "level": 2, "rewardIds": [1, 2, 3, 4]},
      "57001": {"name": "Summer", "startTime": 900, "endTime": 1200, "merge": 1},
      "57002": {"name": "Autumn", "startTime": 1050, "endTime": 1200},
      "57003": {"name": "Winter", "startTime": 100, "endTime": 200}
    })"));
  }
};

TEST_F(ActivityCenterTest, TilesShowTheirEventAndOpenIt) {
  fire("on_open_ActivityListView");
  // The label is looked up by its text, which counts down, so the pointer is kept to look at the
  // same label 50 seconds later.
  const auto countdown = player.find("105804(00:00:50)");  // of Autumn
  player.tick(50);
  EXPECT_EQ(countdown->getColor(), stageColor(ActivityStage::Running));
  player.tap("Summer");
  EXPECT_EQ(asked("ActivityController", "shouActUIById"), Value::list({"57001"}));

  // A finger that moves 11 points before it lifts is a drag, so the count of calls stays at the
  // one from Summer.
  player.drag("Winter", {0, 11});
  EXPECT_EQ(game.callsOf("ActivityController", "shouActUIById").size(), 1u);
}

TEST_F(ActivityCenterTest, TheTabsShowWhatRunsAndWhatDoesNot) {
  fire("ActivityListView_New");
  EXPECT_EQ(player.text("m_nameLabel") + player.text("m_nameLabel#2"), "SpringSummer");
  EXPECT_EQ(player.text("m_desLabel"), "Spring");
  player.tap("m_tag2Button");
  EXPECT_EQ(player.text("m_nameLabel") + player.text("m_nameLabel#2"), "AutumnWinter");
  EXPECT_EQ(player.text("m_desLabel"), "Autumn");
  // Winter is over by the clock, yet its row still opens the event.
  player.tap("Winter");
  EXPECT_EQ(asked("ActivityController", "shouActUIById"), Value::list({"57003"}));
}

TEST_F(ActivityCenterTest, ARefreshLeadsBackToWhatRunsAndLeavesOutWhatHasGone) {
  fire("ActivityListView_New");
  player.tap("m_tag2Button");
  // An empty value takes Spring's place while the second tab is open. After the refresh the first
  // tab is back with Summer as its single row, so a second name can't be found.
  Value(game.data["activities"]).set("57000", {});
  game.notifications.post("activity_cell_refresh", {});
  EXPECT_EQ(player.text("m_nameLabel"), "Summer");
  EXPECT_THROW(player.find("m_nameLabel#2"), Error);
}

TEST_F(ActivityCenterTest, ATabWithoutEventsNamesNone) {
  // An event without start and end times counts as running. It shows a fixed text, 105830, where
  // others have a countdown.
  game.data.set("activities", json(R"({"57001": {"name": "Summer"}})"));
  fire("ActivityListView_New");
  EXPECT_EQ(player.text("m_desLabel") + player.text("m_timeLabel"), "Summer105830");
  player.tap("m_tag2Button");
  EXPECT_EQ(player.text("m_desLabel") + player.text("m_timeLabel"), "");
}

TEST_F(ActivityCenterTest, AdvertsTurnEveryFourSecondsUnlessAFingerRestsOnThem) {
  fire("ActivityListView_New");
  player.tick(3.9);
  EXPECT_EQ(player.text("m_desLabel"), "Spring");
  // 3.9 + 0.4 = 4.3 seconds, just past the first turn. Only two events run, so the turn after that
  // leads back to Spring.
  player.tick(0.4);
  EXPECT_EQ(player.text("m_desLabel"), "Summer");
  player.tick(4);
  EXPECT_EQ(player.text("m_desLabel"), "Spring");
  // The point lies within the advert area, which spans heights 560 to 796. The finger rests there
  // for 20 seconds, five times the usual interval, without a turn.
  engine.touch(TouchPhase::Began, {320, 700});
  player.tick(20);
  EXPECT_EQ(player.text("m_desLabel"), "Spring");
  // Lifting the finger where it went down still counts as a tap, however long it rested, and opens
  // the advert on show.
  engine.touch(TouchPhase::Ended, {320, 700});
  EXPECT_EQ(asked("ActivityController", "shouActUIById"), Value::list({"57000"}));
  player.tap("m_leftButton");
  // This is far less than four seconds, so the change comes from the button. Going back from the
  // first advert wraps round to the last.
  player.tick(0.3);
  EXPECT_EQ(player.text("m_desLabel"), "Summer");
}

TEST_F(ActivityCenterTest, TheDragonPlayoffsOpenWhereTheyStand) {
  fire("on_open_ActivityListView");
  // Posts a server reply and gives the name of the popup that was asked for last, or an empty text
  // if there was none yet.
  const auto answer = [this](const char* reply) {
    game.notifications.post("MSG_DRAGON_PLAYOFF_TURNS_COMMAND_BACK", json(reply));
    return asked("LuaController", "openPopViewInLua")[0]["name"].text();
  };
  // An error code outweighs the state: no popup opens and the data isn't handed on.
  EXPECT_EQ(answer(R"({"errorCode": "1", "state": 4})"), "");
  EXPECT_EQ(asked("ActivityController", "parssDragonData"), Value());
  // The view depends on the state: 1 and 7 lead to the same one, 2 and 6 to one each.
  EXPECT_EQ(answer(R"({"state": 1, "turns": 4})"), "DragonPlayoffView");
  EXPECT_EQ(answer(R"({"state": 2, "turns": 3})"), "DragonPlayoffAgainstView");
  EXPECT_EQ(answer(R"({"state": 6, "turns": 4})"), "DragonPlayoffKnockView");
  EXPECT_EQ(answer(R"({"state": 7, "turns": 4})"), "DragonPlayoffView");
  EXPECT_EQ(asked("ActivityController", "parssDragonData"), json(R"([{"state": 7, "turns": 4}])"));
}

TEST_F(ActivityCenterTest, TilesWithoutTheirLayoutStayEmpty) {
  layouts["ActivityListCell_v3"].fails = true;
  fire("on_open_ActivityListView");
  EXPECT_EQ(game.popups.size(), 1u);
  EXPECT_NE(printedText.find("CCBReaderLoad error!!!ActivityListCell_v3"), std::string::npos);
}

TEST_F(ActivityCenterTest, WithoutAListOfEventsThereIsNoCentre) {
  // The data has no "activities" at all, which differs from an empty tab: neither screen opens.
  game.data = Value::dictionary();
  fire("on_open_ActivityListView");
  fire("ActivityListView_New");
  EXPECT_EQ(game.popups.size(), 0u);
}

}  // namespace
}  // namespace kingdom
