/*
 * Opens the window of dragon effects with two rows and checks the signs, units, order and closing.
 */
#include "GameFixture.h"
#include "value/Json.h"

namespace kingdom {
namespace {

using DragonEffectViewTest = GameTest;

TEST_F(DragonEffectViewTest, ListsEffectsWithSignAndUnitUntilTheTouchIsOutside) {
  game.data = json(R"({
    "effects": {"1": 5, "2": 2.5},
    "groups": {"dragon_detail": {"9": {"name": "Speed", "effect": "2", "buff": "2", "show": "1"},
                                 "10": {"name": "Rest", "effect": "1", "buff": "1", "show": "0"}}},
    "layouts": {}
  })");
  layouts.configure(json(R"({"DragonEffectView": {"nodes": {"m_touchNode": {"at": [40, 100], "size": [560, 600]},
                                                          "m_infoList": {"at": [50, 100], "size": [540, 500]}}}})"));
  fire("onOpen_DragonEffectView");
  // Heights grow upwards, so the heading stands above Rest, and Rest with its -5% above Speed with
  // its +2.5.
  const auto place = [&](const char* text) { return player.find(text)->convertToWorldSpace({}).y; };
  EXPECT_GT(place("-5%"), place("+2.5"));
  EXPECT_GT(place("164664"), place("Rest"));
  player.tapAt({60, 110});
  EXPECT_EQ(game.popups.size(), 1u);
  // The touch begins inside the window and ends far below it, which closes it, while the tap at
  // {60, 110} was inside.
  player.drag("Rest", {0, -1000});
  EXPECT_EQ(game.popups.size(), 0u);
}

}  // namespace
}  // namespace kingdom
