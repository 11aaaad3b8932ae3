/*
 * Checks the running light of a prize draw tick by tick: it speeds up, circles, slows down and
 * stops on the prize. All ten prizes are tried, each with its own fixed seed, so a failure can be
 * repeated.
 */
#include "game/LiBao/SevenDayPay/LightChase.h"

#include <gtest/gtest.h>

#include <string>

namespace kingdom {
namespace {

/// The ticks at which the light moves, up to the given number of them, each as "tick>place ".
std::string moves(LightChase& chase, int ticks, Random& random) {
  std::string text;
  for (int tick = 1, before = chase.getPlace(); tick <= ticks; ++tick) {
    chase.tick(random);
    if (chase.getPlace() != before) text += std::to_string(tick) + ">" + std::to_string(chase.getPlace()) + " ";
    before = chase.getPlace();
  }
  return text;
}

TEST(LightChaseTest, TheLightComesToStandOnThePrize) {
  for (int prize = 1; prize <= LightChase::places; ++prize) {
    Random random;
    random.seed(static_cast<std::uint64_t>(prize));
    LightChase chase;
    int arrived = 0, ended = 0;
    chase.arrived = [&] { ++arrived; };
    chase.ended = [&] { ++ended; };
    chase.start(prize);
    EXPECT_EQ(moves(chase, 12, random), "5>2 9>3 12>4 ");
    moves(chase, 41, random);
    // The slow approach begins six places before the prize, round the ring of ten: for prize 3 it
    // is 7, and the steps lead over 8, 9, 10, 1 and 2 to 3.
    const int approach = (prize + 10 - 6 - 1) % 10 + 1;
    int steps = 0;
    do {
      chase.tick(random);
      ++steps;
    } while (chase.getPlace() != approach && steps < 20);
    EXPECT_LE(steps, 10);
    const auto from = [&](int step) { return std::to_string((approach - 1 + step) % 10 + 1) + " "; };
    // The pauses grow by one tick per step, from 1 to 6, which adds up to 21.
    EXPECT_EQ(moves(chase, 21, random),
              "1>" + from(1) + "3>" + from(2) + "6>" + from(3) + "10>" + from(4) + "15>" + from(5) + "21>" + from(6));
    EXPECT_EQ(chase.getPlace(), prize);
    EXPECT_EQ(moves(chase, 20, random), "");
    EXPECT_EQ(arrived, 0);
    chase.tick(random);
    EXPECT_EQ(arrived, 1);
    EXPECT_FALSE(chase.isLit());
    moves(chase, 40, random);
    EXPECT_EQ(ended, 0);
    chase.tick(random);
    EXPECT_EQ(ended, 1);
    EXPECT_FALSE(chase.isRunning());
  }
}

}  // namespace
}  // namespace kingdom
