/*
 * Checks how the manual rates the player's systems and how its window leads to them. The first
 * tests call the star and badge functions directly. The others use a fixture with a city of level
 * 10, a clock at 1000 and a small tree of groups and children, and need logIn to deliver the
 * settings before the manual presents itself. From there a measured value is turned into stars,
 * and defaults keys such as Manual_11 remember which chapters are no longer new.
 */
#include "GameFixture.h"
#include "game/manual/systemValues.h"
#include "game/utility/gameConst.h"

namespace kingdom {
namespace {

using namespace ManualManager;

// The value is taken as a percentage of k1, and each range of k3 that it reaches adds half a star.
// A limit shared by two ranges still belongs to the lower one: 10 gives 0.5 and 10.1 gives 1.
// Where ranges leave a gap, 12 stays at the lower step until 15 is reached, and 900 stops at the
// last range.
TEST(ManualStarsTest, HalfAStarForEachRangeThatIsReached) {
  const struct {
    double value;
    const char* ranges;
    double stars;
  } cases[] = {{10, "0;10|10;20", 0.5}, {10.1, "0;10|10;20", 1}, {12, "0;10|15;20", 0.5}, {15, "0;10|15;20", 1},
               {0, "0;10|10;20", 0.5},  {0, "1;10", 0},          {900, "0;50|50;100", 1}, {5, "", 0},
               {7, "0;7|7;20", 0.5}};
  for (const auto& c : cases)
    EXPECT_EQ(starsFor(c.value, {{"k1", "100"}, {"k3", c.ranges}}), c.stars) << c.value << " in " << c.ranges;
  // With k1 at 0 there is nothing to measure against, so the result is no stars and not a division
  // by zero.
  EXPECT_EQ(starsFor(10, {{"k1", "0"}, {"k3", "0;10"}}), 0);
}

TEST(ManualStarsTest, BadgesDoubleTheirWorthWithEachLevel) {
  // The first number in the name is the level and each level doubles the worth from 1: level 3
  // gives 4, level 12 gives 2048. The _2 is ignored, and a name without digits is worth 0.
  EXPECT_EQ(badgeValue("badge3_2.png"), 4);
  EXPECT_EQ(badgeValue("b12"), 2048);
  EXPECT_EQ(badgeValue("badge"), 0);
  // A very long number must grow into a huge floating value and not wrap round or throw.
  EXPECT_GT(badgeValue("b99999999999999999999"), 1e200);
}

class ManualTest : public GameTest {
 protected:
  ManualTest() {
    game.clocks.set(1000);
    game.data.set("cityLevel", 10);
    // The levels sit on both sides of the city's 10: children 11 and 101 are open, 12 and 21 need
    // 11. Group 2 has no other child than 21, so the whole group is closed.
    game.data.set("groups", json(R"({
      "manual": {"1": {"child": "11;12", "pic": "army", "name": "Army", "desc": "Strength"},
                 "2": {"child": "21", "name": "Later"},
                 "10": {"child": "101", "name": "Lord"}},
      "manual_child": {
        "11": {"level": "1", "gotype": "1", "calc_method": "half", "name": "Science", "desc": "", "tips": "Learn", "icon": "s"},
        "12": {"level": "11", "gotype": "3", "calc_method": "half", "name": "Suits"},
        "21": {"level": "11", "gotype": "3", "calc_method": "half", "name": "Suits"},
        "101": {"level": "10", "gotype": "7", "calc_method": "half", "name": "Level"}},
      "manual_calc": {"half": {"k1": "10", "k3": "0;10|10;20|20;30|30;40|40;50|50;60|60;70|70;80|80;90|90;100"}}
    })"));
    place("Manual_lua", "m_listNode", {0, 100}, {638, 700});
    place("Manual_lua", "m_detailListNode", {0, 100}, {640, 300});
    layouts["ManualCell_lua"].size = Size{638, 226};
    layouts["ManualDetailCell_lua"].size = Size{640, 180};
    place("ManualDetailCell_lua", "m_tipBtn", {500, 100}, {60, 40});
    place("ManualDetailCell_lua", "m_nameLabel", {100, 100}, {100, 40});
  }
  void logIn() {
    // k1 is the city level from which the manual is visible, and k2 the seconds it keeps quiet
    // after being opened.
    layer->call("ManualManager.initConfig", json(R"({"dataConfig": {"power_info": {"k1": 10, "k2": 60}}})"));
  }
  std::string shows() { return fire("isManualShowInMainCity")["manual"].text(); }
};

TEST_F(ManualTest, PresentsItselfFromTimeToTime) {
  // Without power_info the manual stays hidden, although the city is high enough.
  layer->call("ManualManager.initConfig", Value::dictionary());
  EXPECT_EQ(fire("isManualVisible")["manual"].text(), "false");
  logIn();
  EXPECT_EQ(fire("isManualVisible")["manual"].text(), "true");
  EXPECT_EQ(shows(), "true");
  // Opening it starts the rest of 60 seconds at 1000. At 1060 it is still quiet, as the time has
  // to be exceeded.
  fire("open_Manual");
  EXPECT_EQ(shows(), "false");
  game.clocks.set(1060);
  EXPECT_EQ(shows(), "false");
  game.clocks.set(1061);
  EXPECT_EQ(shows(), "true");
  // These are the two children open at level 10. With both marked as seen the manual keeps quiet,
  // even though its rest is over.
  for (const char* chapter : {"Manual_11", "Manual_101"}) engine.defaults.setBoolForKey(chapter, true);
  EXPECT_EQ(shows(), "false") << "nothing is new";
  game.data.set("cityLevel", 9);
  EXPECT_EQ(fire("isManualVisible")["manual"].text(), "false");
}

TEST_F(ManualTest, LeadsToWhereASystemIsImproved) {
  // The levels add up to 3, which is 30 percent of the 10 in k1. That still belongs to the range
  // 20;30, the third, so Science has one and a half stars below.
  game.data.set("researched", json(R"({"1": {"scienceLv": 2}, "2": {"scienceLv": 1}})"));
  fire("open_Manual");
  EXPECT_FALSE(player.sees("Later"));
  EXPECT_GT(player.find("Army")->convertToWorldSpace({}).y, player.find("Lord")->convertToWorldSpace({}).y);
  const auto frame = player.find("m_picNode")->getChildren().front();
  EXPECT_EQ(frame->getChildren().front()->getPosition(), (Point{311, 103})) << "in the middle of what is shown of it";
  // A finger that moves 21 counts as scrolling and opens no chapter.
  player.drag("Army", {0, 21});
  EXPECT_EQ(game.popups.size(), 1u);
  player.tap("Army");
  EXPECT_TRUE(player.sees("Strength") && player.sees("Science") && player.sees("m_newNode"));
  EXPECT_FALSE(player.sees("Suits"));
  // Each child of m_starNode, found by its tag, holds one star: a whole sprite, a clipped one for
  // the half, or nothing.
  EXPECT_EQ(player.find("m_starNode")->getChildByTag(1)->getChildren().front()->kind(), "Sprite");
  EXPECT_EQ(player.find("m_starNode")->getChildByTag(2)->getChildren().front()->kind(), "ClippingNode")
      << "half a star";
  EXPECT_TRUE(player.find("m_starNode")->getChildByTag(3)->getChildren().empty());
  // The button lies inside the cell, and a tap on it shows the tip without following the cell's
  // own way out.
  player.tap("m_tipBtn");
  EXPECT_EQ(asked("TipsView", "create")[0].text(), "Learn");
  game.popups.removeLast();

  // There is no science building yet, so the tap ends in a hint. The chapter is marked as seen all
  // the same.
  player.tap("Science");
  EXPECT_EQ(game.hints, std::vector<std::string>{"E100174"});
  EXPECT_TRUE(engine.defaults.getBoolForKey("Manual_11"));
  game.data.set("highestBuildings", {{std::to_string(FUN_BUILD_SCIENE), 403000001}});
  player.tap("Science");
  EXPECT_EQ(asked("LuaController", "openPopViewInLua"), json(R"([{"name": "ScienceListView"}])"));
  game.popups.removeLast();
  // Child 12 is still locked and does not count as new, so seeing child 11 is enough to clear the
  // mark of the whole group.
  EXPECT_FALSE(player.find("Army")->getParent()->find("m_newNode")->isVisible());
}

TEST_F(ManualTest, GroupsOpenWithTheCity) {
  const auto groups = [] {
    std::string ids;
    for (const auto& group : getManualConfig()) ids += group.id + " ";
    return ids;
  };
  EXPECT_EQ(groups(), "1 10 ");
  game.data.set("cityLevel", 11);
  // The ids come in the order of text, which puts 10 before 2.
  EXPECT_EQ(groups(), "1 10 2 ");
}

TEST_F(ManualTest, EachSystemHasAMeasureOfItsOwn) {
  game.data.set("player", {{"level", 12}, {"vipPoints", 300}, {"SVIPLevel", 2}});
  game.data.set("researched", json(R"({"1": {"scienceLv": 2}, "2": {"scienceLv": 1}})"));
  game.data.set("wornEquipment", json(R"({"0": {"0": "a", "5": "b", "6": "c"}})"));
  // Pieces a and b, in slots 0 and 5, count for the suit by weight: 3 + 4 = 7. Piece c in slot 6
  // is left out there and counts for MANUAL_DRAGON_C by its cost, 7.
  game.data.set("ownEquipment",
                json(R"({"a": {"weight": 3, "cost": 9}, "b": {"weight": 4}, "c": {"weight": 50, "cost": 7}})"));
  game.data.set("knightTitle", 601).set("knightTitles", json(R"({"601": {"mateVec": [250101, 250102]}})"));
  // The icons of the title's two mates are read as badges: badge3 is worth 4 and badge1 is worth
  // 1, the 5 expected for MANUAL_DRAGON_L.
  game.data.set("items", json(R"({"250101": {"icon": "badge3"}, "250102": {"icon": "badge1"}})"));
  game.data.set("armedRank", {{"level", 4}});
  const std::pair<System, double> cases[] = {{MANUAL_TECH, 3},     {MANUAL_HIGH_T, 0},     {MANUAL_SUIT, 7},
                                             {MANUAL_DRAGON_C, 7}, {MANUAL_DRAGON, 0},     {MANUAL_DRAGON_L, 5},
                                             {MANUAL_LORD, 12},    {MANUAL_MILITARY_R, 4}, {MANUAL_VIP, 5},
                                             {MANUAL_HERO, 0},     {System{11}, 0}};
  for (const auto& [system, value] : cases) EXPECT_EQ(systemValue(system), value) << system;
}

}  // namespace
}  // namespace kingdom
