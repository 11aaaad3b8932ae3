/*
 * Steps a Spin by hand in twentieths of a second and watches its place and the texts that
 * `stopped` leaves in `ends`.
 */
#include "screen/Spin.h"

#include <gtest/gtest.h>

namespace kingdom {
namespace {

class SpinTest : public testing::Test {
 protected:
  SpinTest() {
    spin.stopped = [this](bool isKnown) { ends += isKnown ? "won " : "none "; };
  }
  /// Gives back the longest step, which shows a jump.
  double run(double seconds) {
    double longest = 0;
    for (int i = 0; i < seconds * 20; ++i) {
      const double before = spin.getPlace();
      spin.tick(0.05);
      const double step = std::abs(spin.getPlace() - before);
      // Going from 359 to 1 is a step of 2 and not of 358, so the shorter way round counts.
      longest = std::max(longest, std::min(step, 360 - step));
    }
    return longest;
  }

  Spin spin;
  std::string ends;
};

TEST_F(SpinTest, ComesToStandOnTheResultWithoutAJump) {
  for (const int direction : {1, -1}) {
    ends.clear();
    spin.start({}, direction);
    spin.stopAt(270);
    // At 1080 degrees a second, one step of 0.05 seconds covers 54.
    EXPECT_LT(run(3.9), 1080 * 0.05);
    EXPECT_EQ(ends, "");
    EXPECT_LT(run(0.4), 5);
    EXPECT_EQ(ends, "won ");
    EXPECT_EQ(spin.getPlace(), 270);
  }
}

TEST_F(SpinTest, TurnsOnUntilTheResultIsKnownButNotForEver) {
  spin.start({.lap = 12, .speed = 13, .laps = 3, .slowing = 4});
  run(8);
  EXPECT_TRUE(spin.isTurning());
  // Without a result there is nothing to skip to, so it turns on; once 7 is known, the same call
  // ends the turn there.
  spin.skip();
  EXPECT_TRUE(spin.isTurning());
  spin.stopAt(7);
  spin.skip();
  EXPECT_EQ(spin.getPlace(), 7);

  spin.start();
  run(12);
  EXPECT_EQ(ends, "won none ");
  spin.stopAt(90);  // too late
  EXPECT_FALSE(spin.isTurning());
}

}  // namespace
}  // namespace kingdom
