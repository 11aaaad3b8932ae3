/*
 * Checks how the gains of a building's next star are worked out from its record, without opening a
 * popup. gains() stores a single building, looks it up again and turns the result into one string,
 * so each case is a key, a record and the expected text. The type comes from the key, and it
 * decides whether the step is told in values or in a sentence.
 */
#include "game/buildingUpView/starGains.h"

#include "GameFixture.h"

namespace kingdom {
namespace {

class StarGainsTest : public GameTest {
 protected:
  StarGainsTest() {
    game.data = json(R"({"cityLevel": 12, "buildingRules": {"building_base_k3": 10, "building_base_k4": 15}})");
  }
  /// "name now gain, " for each value, or the description.
  std::string gains(const char* key, const char* record) {
    game.data.set("buildings", {{key, json(record)}});
    // The lookup result is dereferenced at once, which holds because the line before has just
    // stored that building.
    const StarGains found = starGains(*findBuilding(Value(key).integer()));
    std::string text;
    for (const auto& value : found.values) text += value.name + " " + value.now + " " + value.gain + ", ";
    return found.description ? text + "\"" + *found.description + "\"" : text;
  }
};

TEST_F(StarGainsTest, EachTypeShowsWhatTheStepChanges) {
  const struct {
    const char* key;
    const char* record;
    const char* gains;
  } cases[] = {
      {"413000001", R"({"para1": "100", "para2": 900, "nextLevelParas": "120,x"})",
       "102122 100 +20, 108543 900 +-900, "},
      {"413000001", R"({"para1": "100", "nextLevelParas": ""})", ""},
      {"400000000", R"({"starDescription": "7"})", "\"7\""},
      {"410000001", R"({"para": ["5", "2.5"], "nextLevelParas": "7,3"})", "102213 5 +2, 102264 2.5% +0.5%, "},
      {"411000001", R"({"para": ["5"], "nextLevelParas": ""})", "102186 5 , "},
      {"411000001", R"({"para": ["100.1"], "nextLevelParas": "100.4"})", "102186 100.1 +0.3, "},
      {"401000001", R"({"para": ["5", "9"], "nextLevelParas": "7,8"})", "102219 5 +2, 102220 9 -1, "},
      {"423000001", R"({"starNum": 3})", "\"160105(4, 4)\""},
      {"426000001", R"({"starNum": 10})", "\" \""},
      {"417000001", R"({"starNum": 3, "nextLevelParas": "1,2,3_4"})", "\"102545(3_4)\""},
      {"417000001", R"({"starNum": 4, "nextLevelParas": "1,2,3_4"})", "\"102547\""},
      {"417000001", R"({"starNum": 5, "nextLevelParas": "1,2,3_4", "starDescription": "7"})", "\"7\""},
      {"499000001", "{}", ""},
  };
  for (const auto& c : cases) EXPECT_EQ(gains(c.key, c.record), c.gains) << c.key << c.record;
}

TEST_F(StarGainsTest, AWarehouseShowsWhatThePlayerHasUntilItHasHonours) {
  const char* warehouse = R"({"para": ["1", "2", "3", "4"], "nextLevelParas": "2,4,6,8,5_1000_20"})";
  // Resource 1 is left out because the city is at level 12 and building_base_k4 asks for 15.
  // Resource 2 needs level 10, so it disappears as well at level 9.
  EXPECT_EQ(gains("404000001", warehouse), "Resource 0 1 +1, Resource 3 4 +4, Resource 2 3 +3, ");
  game.data.set("cityLevel", 9);
  EXPECT_EQ(gains("404000001", warehouse), "Resource 0 1 +1, Resource 3 4 +4, ");
  game.data.set("switches", {{"glory_warehouse", true}, {"glory_wall", true}});
  // With the switch on, the fifth part of the next values, "5_1000_20", replaces the rows with a
  // sentence made from its three numbers.
  EXPECT_EQ(gains("404000001", warehouse), "\"111919(5, 1,000, 20)\"");
  EXPECT_EQ(gains("419000001", R"({"para": ["1", "2"], "nextLevelParas": "2,4,6_7"})"), "\"111920(6, 7)\"");
  EXPECT_EQ(gains("419000001", R"({"starRate": -1, "para": ["1", "2"], "nextLevelParas": "2,4"})"),
            "102185 1 +1, 102206 2 +2, ");
}

TEST_F(StarGainsTest, TheArrowTowerLooksItsStarsUp) {
  // Groups are separated by "|" and looked up by the number of stars, counted from 0. With one
  // star the present group is the second, with 15 and 3, and the next is the third: 22 - 15 = 7
  // and 5 - 3 = 2.
  const char* tower = R"({"starNum": %s, "starInformation": "a;b,10;c,2|a;b,15;c,3|a;b,22;c,5"})";
  const auto with = [&](const char* stars) {
    return std::string(tower).replace(std::string(tower).find("%s"), 2, stars);
  };
  EXPECT_EQ(gains("418000001", with("1").c_str()), "102259 15 +7, 102260 3 +2%, ");
  // Two stars would need a fourth group. As there is none, the present values stay empty as well,
  // although the third group exists.
  EXPECT_EQ(gains("418000001", with("2").c_str()), "102259  , 102260  , ");
}

}  // namespace
}  // namespace kingdom
