#include "RandomPlayer.h"

#include "CommonLib/print.h"

namespace kingdom {
namespace {

/// A seed that has found a fault stays here.
class RandomPlayerTest : public testing::TestWithParam<int> {
 protected:
  RandomPlayerTest() {
    printSink = [](const std::string&) {};
  }
  ~RandomPlayerTest() override { printSink = nullptr; }
};

TEST_P(RandomPlayerTest, LeavesNothingBehind) {
  RandomPlayer player(static_cast<std::uint64_t>(GetParam()));
  player.play(10'000);
  EXPECT_EQ(player.finish(), std::vector<std::string>{});
}

INSTANTIATE_TEST_SUITE_P(Seeds, RandomPlayerTest, testing::Range(1, 17));

}  // namespace
}  // namespace kingdom
