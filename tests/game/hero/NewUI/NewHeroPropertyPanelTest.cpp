/*
 * Checks on one hero that attributes are summed from the effects still running, written with their
 * sign and sorted by their order.
 */
#include "../HeroFixture.h"

namespace kingdom {
namespace {

using NewHeroPropertyPanelTest = HeroTest;

TEST_F(NewHeroPropertyPanelTest, AttributesAreWhatRunningEffectsAddUpTo) {
  Value(game.data["groups"]).set("general_detail", json(R"({
      "1": {"name": "Speed", "effect": "66;1|67", "show": "0", "buff": "2", "order": "10"},
      "2": {"name": "Load", "effect": "68", "show": "1", "buff": "0", "order": "9"},
      "3": {"name": "Luck", "effect": "69", "order": "1"}})"));
  logIn(R"({"generallist": [{"id": 53501, "level": 5, "state": 1, "buff": [
      {"effectid": 66, "effectvalue": 10, "endtime": 2000000000000},
      {"effectid": 67, "effectvalue": 2.5, "endtime": 2000000000000},
      {"effectid": 68, "effectvalue": -2.25, "endtime": 2000000000000},
      {"effectid": 69, "effectvalue": 5, "endtime": 1000}]}]})");
  engine.run(2);
  openPanel("game.hero.NewUI.NewHeroPropertyPanel", {{"heroId", "53501"}});
  // y grows upwards, so Load with order 9 stands above Speed with 10. Speed adds effects 66 and
  // 67, 10 + 2.5 = 12.5; effect 69 ended long ago, so Luck has no row.
  EXPECT_GT(player.find("Load")->getPositionY(), player.find("Speed")->getPositionY());
  EXPECT_TRUE(player.find("-2.25"));
  EXPECT_TRUE(player.find("+12.5%"));
  EXPECT_ANY_THROW(player.find("Luck"));
}

}  // namespace
}  // namespace kingdom
