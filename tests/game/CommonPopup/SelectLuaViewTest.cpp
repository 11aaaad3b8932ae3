/*
 * Tests the window that asks for a number up to a limit: typing, the two areas for less and more,
 * and the button that passes the number to the callback and closes.
 */
#include "GameFixture.h"

namespace kingdom {
namespace {

class SelectLuaViewTest : public GameTest {
 protected:
  SelectLuaViewTest() {
    place("SelectLuaView", "m_touchNode", {0, 200}, {640, 400});
    place("SelectLuaView", "m_editNode", {0, 400}, {100, 50});
    place("SelectLuaView", "m_barNode", {100, 400}, {100, 50});
    place("SelectLuaView", "m_subArea", {0, 300}, {50, 50});
    place("SelectLuaView", "m_addArea", {100, 300}, {50, 50});
  }
  Ref<PopupView> open(std::int64_t most) {
    return openWindow(
        "game.CommonPopup.SelectLuaView",
        {{"maxNum", most}, {"callBack", [this](const Value& count) { chosen.add(count); }}, {"tipStr", "How many?"}});
  }
  void drag(Point from, Point way) {
    engine.touch(TouchPhase::Began, from);
    engine.touch(TouchPhase::Ended, from + way);
  }

  Value chosen = Value::list();
};

TEST_F(SelectLuaViewTest, HandsTheCountOverAndCloses) {
  ASSERT_TRUE(open(1500));
  EXPECT_EQ(player.text("How many?"), "How many?");
  EXPECT_EQ(player.text("m_numMaxText"), "/1,500");
  player.type("m_editNode", "2000");
  // The typed 2000 was cut to 1500, and this tap on m_subArea, where the finger doesn't move,
  // takes one off.
  drag({25, 325}, {});
  player.tap("m_useBtn");
  EXPECT_EQ(chosen, json("[1499]"));
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(SelectLuaViewTest, TapsMayGoFartherOnATablet) {
  for (const bool tablet : {false, true}) {
    game.data.set("tablet", tablet);
    ASSERT_TRUE(open(5));
    // Both ends lie in m_addArea, but 15 is too far for a tap on a phone, so the count stays 1; on
    // a tablet it still is a tap and makes 2.
    drag({105, 325}, {15, 0});
    player.tap("m_useBtn");
  }
  EXPECT_EQ(chosen, json("[1, 2]"));
}

TEST_F(SelectLuaViewTest, GivesUpBesideThePanelOrWithNothingToChoose) {
  EXPECT_FALSE(open(0));
  ASSERT_TRUE(open(5));
  // The panel reaches up to 600, so this starts inside and ends outside at 605, which doesn't
  // close it.
  drag({300, 590}, {0, 15});
  EXPECT_EQ(game.popups.size(), 1u);
  drag({300, 700}, {0, 5});
  EXPECT_EQ(game.popups.size(), 0u);
  EXPECT_EQ(chosen.size(), 0u);
}

}  // namespace
}  // namespace kingdom
