/*
 * Checks which daily activities the hub lists, in which order and with which marks.
 * DailyActivityManager takes its rows from the table "event_conform" and combines each with the
 * present state of its feature, so a test fills the game's data first and then reads the list as
 * one line of text. Events and some offers also depend on what the login brought. The tip is on
 * when something in the list waits for the player.
 */
#include "game/dailyActivity/DailyActivityManager.h"

#include "GameFixture.h"

namespace kingdom {
namespace {

class DailyActivityManagerTest : public GameTest {
 protected:
  /// The table lists these types, in this order.
  void list(const std::vector<std::string>& types) {
    // Rows are numbered from 1 in the order given and ask for level 1, so with a city of level 5
    // the state of the feature alone decides whether a type is listed.
    Value rows = Value::dictionary();
    for (const auto& type : types)
      rows.set(std::to_string(rows.size() + 1), {{"open", "1"}, {"level", "1"}, {"type", type}});
    // This replaces all groups, so a test that needs another table has to add it afterwards.
    game.data.set("cityLevel", 5).set("groups", {{"event_conform", rows}});
  }
  /// The types in the order of the hub: "4! 7 1." has something to do in 4, and 1 is done for today.
  std::string hub() {
    std::string shown;
    for (const auto& entry : DailyActivityManager::getInstance().getActivityData()) {
      shown += (shown.empty() ? "" : " ") + entry->type + (entry->enable ? "!" : "") + (entry->finish ? "." : "");
    }
    return shown;
  }
  bool hasTip() { return DailyActivityManager::getInstance().showTip(); }
};

TEST_F(DailyActivityManagerTest, ListsTheOpenRowsThatTheCityHasReached) {
  // Just the first row passes: its level equals that of the city, which is enough. The others are
  // closed, too high, without a level or of an unknown type.
  game.data = json(R"({"cityLevel": 5, "groups": {"event_conform": {
    "1": {"open": "1", "level": "5", "type": "2"},
    "2": {"open": "0", "level": "1", "type": "2"},
    "3": {"open": "1", "level": "6", "type": "2"},
    "4": {"open": "1", "level": "", "type": "2"},
    "5": {"open": "1", "level": "1", "type": "13"}}}})");
  EXPECT_EQ(hub(), "2!");
  EXPECT_TRUE(hasTip());
  // Without any table the list is empty and the tip is off.
  game.data.set("groups", Value());
  EXPECT_EQ(hub(), "");
  EXPECT_FALSE(hasTip());
}

TEST_F(DailyActivityManagerTest, WhatIsDoneComesLastAndWhatWaitsFirst) {
  game.data = json(R"({"cityLevel": 5, "lottery": {"price": 10}, "loginRewards": {"m_isRdLoginDay": 1},
    "groups": {"event_conform": {
      "1": {"open": "1", "level": "1", "order": "1", "type": "1"},
      "2": {"open": "1", "level": "1", "order": "2", "type": "2"},
      "9": {"open": "1", "level": "1", "order": "10", "type": "4"},
      "10": {"open": "1", "level": "1", "order": "10", "type": "2"},
      "11": {"open": "1", "level": "1", "order": "3", "type": "7"}}}})");
  // What waits leads and what is done ends the list. Between them "10" sorts before "2" as a text,
  // and the two rows with "10" keep row 9 before row 10.
  EXPECT_EQ(hub(), "7! 4 2 2 1.") << "orders are texts";
}

TEST_F(DailyActivityManagerTest, EachFeatureTellsHowItStands) {
  // An empty result means that the type is not listed at all, for example while the wall is too
  // low or a building is missing. Limits count as reached: with the clock at 1000, a reward due at
  // 1000 waits and one due at 1001 does not.
  const struct {
    const char* type;
    const char* data;
    const char* shown;
  } cases[] = {
      {"1", R"({})", "1!"},
      {"1", R"({"loginRewards": {"m_isRdLoginDay": 1}})", "1."},
      {"2", R"({"lottery": {"price": 0}})", "2!"},
      {"2", R"({"lottery": {"price": 50}})", "2"},
      {"3", R"({"dailyPoints": {"points": 90, "total": 100}})", "3"},
      {"3", R"({"dailyPoints": {"points": 100, "total": 100, "hasReward": true}})", "3!"},
      {"3", R"({"dailyPoints": {"points": 100, "total": 100}})", "3."},
      {"5", R"({"wallLevel": 1, "loginRewards": {"m_newPalyerRDMap": {"1": "a"}}})", ""},
      {"5", R"({"wallLevel": 2})", ""},
      {"5", R"({"wallLevel": 2, "loginRewards": {"m_newPalyerRDMap": {"1": "a"}, "newLoginDay": 6}})", "5!"},
      {"5", R"({"wallLevel": 2, "loginRewards": {"m_newPalyerRDMap": {"1": "a"}, "newLoginDay": 7}})", "5"},
      {"5", R"({"wallLevel": 2, "loginRewards": {"m_newPalyerRDMap": {"1": "a"}, "newTaken": 1}})", "5."},
      {"6", R"({"player": {"sacrificeInfo": {"prays": 3, "freePrays": 1}}})", ""},
      {"6", R"({"highestBuildings": {"428000": 428001}, "player": {"sacrificeInfo": {"prays": 3, "freePrays": 1}}})",
       "6!"},
      {"6", R"({"highestBuildings": {"428000": 428001}, "player": {"sacrificeInfo": {"prays": 2}}})", "6"},
      {"6", R"({"highestBuildings": {"428000": 428001}})", "6."},
      {"7", R"({"loginRewards": {"nextTimed": 1000}})", "7!"},
      {"7", R"({"loginRewards": {"nextTimed": 1001}})", "7"},
      {"12", R"({})", ""},
      {"12", R"({"activities": {"57192": {}}})", "12"},
  };
  game.clocks.set(1000);
  for (const auto& [type, data, shown] : cases) {
    // The new data wipes the groups too, so the rows have to be listed after it.
    game.data = json(data);
    list({type});
    EXPECT_EQ(hub(), shown) << data;
  }
  // These offers need both their switch and what the login tells, so they are missing at first.
  // Type 10 gets neither here and stays away.
  list({"8", "9", "10"});
  EXPECT_EQ(hub(), "");
  game.data.set("switches", {{"growth_fund", true}, {"newcomer_trevi_fountain", true}});
  fire("on_init_data", json(R"({"growthFund": {"isBuy": "1", "confArr": [{"lv": "3"}]},
                                "newcomerFountain": {"confArr": [{"gold_num": "5"}]}})"));
  EXPECT_EQ(hub(), "8! 9!");
}

TEST_F(DailyActivityManagerTest, BonusesAreListedWhileTheyRun) {
  list({"11"});
  // The row names effect 70, and the bonus is listed while that effect has a value and the switch
  // is on. Taking either away hides it.
  Value(game.data["groups"]).set("server_buff", json(R"({"1": {"buff_effect": "70"}})"));
  game.data.set("effects", {{"70", 1}});
  EXPECT_EQ(hub(), "");
  game.data.set("switches", {{"server_buff", true}});
  EXPECT_EQ(hub(), "11!");
  game.data.set("effects", Value());
  EXPECT_EQ(hub(), "");
}

TEST_F(DailyActivityManagerTest, AnEventIsNewUntilThePlayerHasLeftTheActivityCentre) {
  game.clocks.set(1000);
  list({"4"});
  game.data.set("activities", json(R"({"57001": {"startTime": 900, "endTime": 1100},
                                       "57002": {"startTime": 1200, "endTime": 1300}})"));
  fire("on_init_data");
  // At 1150 the first event is over since 1100 and the second has not started, so the tip comes
  // from the event nobody has looked at.
  player.tick(150);
  EXPECT_TRUE(hasTip()) << "it has ended without a visit";
  fire("on_open_ActivityListView");
  // Leaving the activity centre is what marks its events as seen.
  game.popups.removeLast();
  EXPECT_FALSE(hasTip());
  player.tick(50);
  EXPECT_TRUE(hasTip()) << "the second one has started";
  player.tick(100);
  // The second event has ended at 1300 unseen, which alone would keep the tip, as with the first.
  // The purge has to forget it.
  fire("purge_controller");
  EXPECT_FALSE(hasTip());
}

}  // namespace
}  // namespace kingdom
