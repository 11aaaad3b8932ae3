/*
 * Checks the castle's popup, which lists the hourly income of each resource, and the sum behind
 * it. hourlyIncome() is tested with plain numbers, the rows through a city in game.data whose base
 * income, effects and buildings add up. The popup is redrawn after city_resources_update, also
 * when that comes while another screen covers it.
 */
#include "GameFixture.h"
#include "game/city/resourceIncome.h"

namespace kingdom {
namespace {

TEST(ResourceIncomeTest, BuildingsBoostsAndHeroesAddToTheBase) {
  EXPECT_EQ(hourlyIncome(1000, 20, {}), 1200);
  // The base gives 1000 * 1.2 = 1200. The building gives 500 * 1.1 = 550 with its hero, and its
  // boost adds 500 * 1.2 = 600, together 2350. Without boost or hero, as in the next line, a
  // building adds just its own amount.
  EXPECT_EQ(hourlyIncome(1000, 20, {{500, true, 10}}), 2350);
  EXPECT_EQ(hourlyIncome(1000, 20, {{500, false, 0}, {100, false, 0}}), 1800);
  EXPECT_EQ(hourlyIncome(0, 0, {{100, false, 15}}), 115) << "nothing is lost to fractions";
}

class MainCityViewTest : public GameTest {
 protected:
  MainCityViewTest() {
    game.clocks.set(1000);
    game.data = json(R"({
      "cityLevel": 14, "upkeep": 12.5, "effects": {"50": 20},
      "buildingRules": {"building_base_k3": 10, "building_base_k4": 15, "building_Miracle_open": 1,
                        "oriWoodPreH": 1000.5, "oriFoodPreH": 30, "oriIronPreH": 5, "oriStonePreH": 7},
      "buildings": {"400000000": {"name": "Castle", "level": 14, "starNum": 2},
                    "413000001": {"para": ["500"], "effectTime": 1001}, "413000002": {"para": ["10"]}}})");
    place("MainCityView02_Lua", "m_infoList", {0, 0}, {640, 600});
    auto& cell = layouts["ResInfoCell_Lua"];
    cell.size = Size{640, 145};
    // Puts the labels inside the groups that are shown or hidden as a whole, so that looking for a
    // label also tells whether its group is visible.
    cell.places["m_incomeValue"].parent = "m_incomeNode";
    cell.places["m_upkeepValue"].parent = "m_upkeepNode";
    cell.places["m_lockText"].parent = "m_lockNode";
  }
};

TEST_F(MainCityViewTest, EachResourceShowsItsIncome) {
  fire("open_MainCityView", {{"buildingId", 5}});
  EXPECT_EQ(game.popups.top()->getName(), "Castle 160001 2");
  // 1000.5 * 1.2 = 1200.6, plus 500 + 600 from the boosted building and 10 from the other, makes
  // 2310.6. Income is cut down to whole numbers, while the upkeep of 12.5 is shown as 13.
  EXPECT_EQ(player.text("m_incomeValue#3"), "2,310/h");
  EXPECT_EQ(player.text("m_upkeepValue"), "-13/h");
  EXPECT_EQ(player.text("m_lockText"), "102299(15)");
  // The boost ends at 1001, which takes away 600 and leaves 1710.6. At level 15 stone is unlocked
  // and shows an income too, so the same resource is now the fourth label instead of the third.
  player.tick(1);
  game.data.set("cityLevel", 15);
  game.notifications.post("city_resources_update");
  EXPECT_EQ(player.text("m_incomeValue#4"), "1,710/h");
  EXPECT_THROW(player.find("m_lockText"), Error);

  openPanel("game.alliance.AllianceHelpView");
  game.data.set("upkeep", 20);
  Value(game.data["buildings"]["400000000"]).set("starNum", 3);
  game.notifications.post("city_resources_update");
  game.popups.removeLast();
  EXPECT_EQ(game.popups.top()->getName(), "Castle 160001 3");
  EXPECT_EQ(player.text("m_upkeepValue"), "-20/h") << "it has changed under another screen";
}

TEST_F(MainCityViewTest, WhatALayoutLacksIsShownWithItsGroup) {
  // Also removes the parents set in the constructor. The labels must still be hidden together with
  // the group they belong to.
  layouts["ResInfoCell_Lua"].places.clear();
  layouts.setSparing(true);
  fire("open_MainCityView");
  EXPECT_EQ(player.text("m_upkeepValue"), "-13/h");
  EXPECT_FALSE(player.sees("m_upkeepValue#2")) << "only food is eaten";
  EXPECT_TRUE(player.sees("m_incomeValue#3"));
  EXPECT_FALSE(player.sees("m_incomeValue#4")) << "stone is locked";
  EXPECT_FALSE(player.sees("m_lockText#2"));
}

TEST_F(MainCityViewTest, HeroesHelpWhereTheyAreStationed) {
  game.data.set("groups", json(R"({"general_base": {"53501": {"id": "53501"}, "53502": {"id": "53502"}}})"));
  Value(game.data["buildings"]["413000002"]).set("uuid", "b2");
  fire("on_init_data", json(R"({"generallist": [
    {"id": "53501", "state": 2, "buildinguuid": "b2",
     "buff": [{"effectid": "50", "effectvalue": 100, "endtime": 9000000}]},
    {"id": "53502", "state": 1, "buff": [{"effectid": "50", "effectvalue": 100, "endtime": 9000000}]}]})"));
  // Only the first hero is stationed in a building. Its 100 percent doubles the 10 of the second
  // building, so 2310.6 becomes 2320.6.
  EXPECT_DOUBLE_EQ(incomeOf(cityResources().back()), 2320.6);
}

TEST_F(MainCityViewTest, ATapOpensTheDetails) {
  fire("open_MainCityView");
  // A locked row has no details, and a finger that moves 20 up or down is scrolling. Moving by 19
  // is still a tap, however far it goes sideways.
  player.tap("m_lockText");
  player.drag("m_incomeValue", {0, 20});
  EXPECT_FALSE(asked("LuaController", "openPopViewInLua"));
  player.drag("m_incomeValue", {100, 19});
  EXPECT_EQ(asked("LuaController", "openPopViewInLua")[0],
            json(R"({"name": "MainCityMoreView", "m_buildId": "400000000", "m_type": "2"})"));
  player.tap("m_moreBtn#3");
  EXPECT_EQ(game.callsOf("LuaController", "openPopViewInLua").size(), 2u) << "a button is not the row, too";
}

TEST_F(MainCityViewTest, OpensWithoutTheLayoutOfItsRows) {
  // Without the layout no row can be made, but the popup itself must still open.
  layouts["ResInfoCell_Lua"].fails = true;
  fire("open_MainCityView");
  EXPECT_EQ(game.popups.size(), 1u);
}

}  // namespace
}  // namespace kingdom
