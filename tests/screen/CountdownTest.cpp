/*
 * Follows a countdown from its first display to its end, on the stage and off it. The fixture
 * writes the shown seconds and the word "ended" into one string, so a test checks their order
 * together with their number, and take() empties it between steps. The countdown asks for the time
 * left through a function, so changing end alone has no effect on one that rests until refresh()
 * is called.
 */
#include "screen/Countdown.h"

#include "GameFixture.h"
#include "game/utility/utilityFunc.h"

namespace kingdom {
namespace {

TEST(TimeLeftTest, FillsBarsAndTexts) {
  // The part is the time left by the whole, kept within 0 and 1: 30 of 120 is 0.25, 90 of 60 is 1.
  // The text isn't cut to the whole, and without a whole the part is 0.
  const struct {
    TimeLeft time;
    double part;
    const char* text;
  } cases[] = {{{30, 120}, 0.25, "00:00:30"}, {{90, 60}, 1, "00:01:30"}, {{-5, 60}, 0, "00:00:00"}, {5, 0, "00:00:05"}};
  for (const auto& c : cases) {
    EXPECT_EQ(c.time.part(), c.part) << c.text;
    EXPECT_EQ(c.time.text(), c.text);
  }
}

class CountdownTest : public GameTest {
 protected:
  CountdownTest() {
    game.clocks.set(1000);
    // From "00:00:02" the substring keeps the seconds, "02".
    countdown = screen->add(make<Countdown>([this] { return end - getWorldTime(); },
                                            [this](const TimeLeft& time) { shown += time.text().substr(6) + " "; }));
    countdown->ended = [this] { shown += "ended "; };
    engine.scene().addChild(screen);
  }
  std::string take() { return std::exchange(shown, ""); }

  Ref<Node> screen = make<Node>();
  Ref<Countdown> countdown;
  std::int64_t end = 1002;
  std::string shown;
};

TEST_F(CountdownTest, RestsWhenNothingIsLeft) {
  engine.run(5);
  EXPECT_EQ(take(), "02 01 00 ended ");
  end = 1007;
  engine.run(1);
  EXPECT_EQ(take(), "");
  // The clock is at 1006 and end at 1007, so one second is left.
  countdown->refresh();
  engine.run(5);
  EXPECT_EQ(take(), "01 00 ended ");
}

TEST_F(CountdownTest, TellsOfAnEndThatCameWhileItWasCovered) {
  // Removed without cleanup, so that the countdown can go on when the screen returns. The end at
  // 1002 passes meanwhile and is reported on return, but not on the second return.
  screen->removeFromParent(false);
  engine.run(3);
  engine.scene().addChild(screen);
  EXPECT_EQ(take(), "02 00 ended ");
  screen->removeFromParent(false);
  engine.scene().addChild(screen);
  EXPECT_EQ(take(), "00 ");
}

TEST_F(CountdownTest, AnotherTimeThatIsOverHasNotJustEnded) {
  end = 900;
  countdown->refresh();
  EXPECT_EQ(take(), "02 00 ");
}

}  // namespace
}  // namespace kingdom
