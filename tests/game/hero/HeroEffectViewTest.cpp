/*
 * Checks that the effect window sums a hero's running effects for each configured line, gives the
 * sum its sign and percent mark, and sorts the lines by their order.
 */
#include "HeroFixture.h"

namespace kingdom {
namespace {

using HeroEffectViewTest = HeroTest;

TEST_F(HeroEffectViewTest, EffectsThatRunAddUpInTheGivenOrder) {
  Value groups = game.data["groups"];
  groups.set("general_detail", json(R"({
    "1": {"name": "Attack", "effect": "66;1|67", "show": "0", "buff": "2", "order": "10"},
    "2": {"name": "Losses", "effect": "66", "show": "1", "buff": "1", "order": "9"},
    "3": {"name": "Speed", "effect": "70", "show": "1", "buff": "0", "order": "100"}})"));
  // The clock stands at 1700000000 seconds, so the 8 ended a second ago. Attack adds both its
  // effects, 1.5 + 2 + 1 = 4.5, while Losses takes 66 alone, 3.5.
  logIn(R"({"generallist": [{"id": 53501, "buff": [
    {"effectid": 66, "effectvalue": 1.5, "endtime": 1700000009000},
    {"effectid": 66, "effectvalue": 2, "endtime": 1700000009000},
    {"effectid": 67, "effectvalue": 1, "endtime": 1700000009000},
    {"effectid": 67, "effectvalue": 8, "endtime": 1699999999000}]}]})");
  openWindow("game.hero.HeroEffectView", {{"heroId", "53501"}});
  // Orders 9, 10 and 100 are compared as numbers; as text, 9 would come last.
  const char* const lines[][2] = {{"Losses", "-3.5"}, {"Attack", "+4.5%"}, {"Speed", "0.0"}};
  double last = engine.getScreenSize().height;
  for (const auto& [name, value] : lines) {
    const auto line = player.find(name)->getParent();
    EXPECT_EQ(line, player.find(value)->getParent());
    EXPECT_LT(line->getPositionY(), last) << name;
    last = line->getPositionY();
  }
}

}  // namespace
}  // namespace kingdom
