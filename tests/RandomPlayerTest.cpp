/*
 * Plays random games on the sample account and expects them to end without a fault, and expects
 * equal seeds to give equal games. Each game runs inside an Apart, which tells whether the work
 * succeeded and keeps what it wrote to the error stream; the last test checks Apart itself.
 */
#include "RandomPlayer.h"

#include <gtest/gtest.h>

#include <iostream>

#include "Apart.h"
#include "CommonLib/print.h"

namespace kingdom {
namespace {

// The account is read once and then shared. Printing is silenced first, so that reading it is
// quiet as well.
const RandomAccount& account() {
  printSink = [](const std::string&) {};
  static const RandomAccount all(PROJECT_FOLDER "/src", PROJECT_FOLDER "/app/sample");
  return all;
}

/// More games, and one of them again, are played by `./play --random`.
class RandomPlayerTest : public testing::TestWithParam<std::uint64_t> {};

TEST_P(RandomPlayerTest, FindsNoFault) {
  Apart game([] { playRandomGame(account(), GetParam(), std::cerr); });
  EXPECT_TRUE(game.succeeds()) << lastSteps(game.said());
}

// The end of the range is not included: the seeds are 1 to 24.
INSTANTIATE_TEST_SUITE_P(Seeds, RandomPlayerTest, testing::Range<std::uint64_t>(1, 25));

TEST(RandomPlayerTest, PlaysTheSameGameForTheSameSeed) {
  const auto play = [](std::uint64_t seed) {
    Apart game([seed] { playRandomGame(account(), seed, std::cerr); });
    // The outcome is of no interest here, only the text that the game has written.
    game.succeeds();
    return game.said();
  };
  const std::string first = play(7);
  // Without this, two games that wrote nothing would pass as equal.
  EXPECT_GT(first.size(), 10'000u);
  EXPECT_EQ(play(7), first);
  EXPECT_NE(play(8), first);
}

TEST(ApartTest, TellsHowWorkFails) {
  // Doesn't end by itself, so only the limit given to Apart below can stop it. Its last words must
  // survive that.
  const auto endless = [] {
    std::fputs("> the last step\n", stderr);
    while (true) std::fflush(stderr);
  };
  const struct {
    std::function<void()> work;
    std::string reason;
  } cases[] = {
      {[] { std::fputs("> all well\n", stderr); }, ""},
      {[] { throw Error("no such hero"); }, "no such hero"},
      {[] { Ref<Object>().get()->kind(); }, "null pointer"},
      {endless, "> the last step"},
  };
  // An empty reason stands for success. The search below then finds it in any text, so that case
  // needs no branch.
  for (const auto& test : cases) {
    Apart work(test.work, 1);
    EXPECT_EQ(work.succeeds(), test.reason.empty());
    EXPECT_NE(work.said().find(test.reason), std::string::npos) << work.said();
  }
}

}  // namespace
}  // namespace kingdom
