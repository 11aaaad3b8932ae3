/*
 * Holds a finger on the drawing screen and checks how long a drawing it reports, what bonus it
 * shows and when it closes. The fixture opens the screen; press() starts the drawing, lift() ends
 * it, and the request carries the milliseconds between. Notifications then play the part of the
 * game's answer.
 */
#include "GameFixture.h"

namespace kingdom {
namespace {

class NewEquipDrawViewTest : public GameTest {
 protected:
  NewEquipDrawViewTest() {
    game.data = json(R"({"groups": {"drawRandom": {"1": {"type": "1", "percent": "1", "dialog": "Stronger by"},
                                                   "2": {"type": "2", "percent": "0", "dialog": "Faster by"}}}})");
    open();
  }

  void open() {
    // Without this message the request of an earlier drawing would still count as under way. The
    // short run lets it take effect before the popups go.
    game.notifications.post("equip.create.end");  // the forge before has begun
    engine.run(0.1);
    game.popups.removeAll();
    openPanel("game.equipment.NewEquip.NewEquipDrawView", json(R"({"itemId": "1005", "tools": ["2005"], "rate": 2})"));
  }
  void press() { engine.touch(TouchPhase::Began, {100, 500}); }
  void lift(TouchPhase phase = TouchPhase::Ended) { engine.touch(phase, {300, 600}); }
  /// The drawn milliseconds of all requests so far.
  std::vector<std::int64_t> drawn() const {
    std::vector<std::int64_t> times;
    for (const auto& call : game.callsOf("EquipmentController", "startCreateEquipment"))
      times.push_back(call[6].integer());
    return times;
  }
  using Times = std::vector<std::int64_t>;
};

TEST_F(NewEquipDrawViewTest, TheTimeOfTheFingerIsSentOnce) {
  press();
  player.tick(0.5);
  lift();
  press();
  lift();
  // The second touch adds no request.
  EXPECT_EQ(drawn(), Times{500});

  open();
  press();
  player.tick(3.5);
  lift();
  // After 2 seconds the drawing ends on its own, so the later lift neither lengthens nor repeats
  // it.
  EXPECT_EQ(drawn(), (Times{500, 2000})) << "it ends by itself";

  open();
  // The limit in k4 is in seconds and still applies when it arrives after the screen has opened:
  // 1.2 seconds are cut to 1000 milliseconds.
  fire("onInitConfigData", json(R"({"equipment_combine": {"k4": "1"}})"));
  player.tick(0.5);
  press();
  player.tick(1.2);
  lift(TouchPhase::Cancelled);
  EXPECT_EQ(drawn(), (Times{500, 2000, 1000}));
}

TEST_F(NewEquipDrawViewTest, TheBonusIsShownForAMoment) {
  press();
  lift();
  CCSafeNotificationCenter::postNotification("equip.draw.end", json(R"({"bufType": "2", "bufValue": 8})"));
  EXPECT_EQ(player.text("m_buffLabel"), "Faster by(8)");
  // The type may come as text or as a number. Its percent of "1" adds the sign that type 2 goes
  // without.
  CCSafeNotificationCenter::postNotification("equip.draw.end", json(R"({"bufType": 1, "bufValue": 8})"));
  EXPECT_EQ(player.text("m_buffLabel"), "Stronger by(8%)");
  // The bonus closes the screen by itself between 2.8 and 3.2 seconds.
  player.tick(2.8);
  EXPECT_EQ(game.popups.size(), 1u);
  player.tick(0.4);
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(NewEquipDrawViewTest, WithoutABonusATouchLeadsBack) {
  press();
  lift();
  game.notifications.post("equip.create.end");
  player.tick(1);
  press();
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(NewEquipDrawViewTest, WithoutAnAnswerATouchLeadsBack) {
  press();
  lift();
  // After 5 seconds an answer may still come, so the touch does nothing; after 11 it closes the
  // screen.
  player.tick(5);
  press();
  EXPECT_EQ(game.popups.size(), 1u);
  player.tick(6);
  press();
  EXPECT_EQ(game.popups.size(), 0u);
}

}  // namespace
}  // namespace kingdom
