/*
 * Asks for reward details by id and records in `shown` what is delivered, and when. The first
 * answer needs a run of the engine, while a repeated question is answered from what has already
 * come.
 */
#include "screen/RewardDetails.h"

#include "GameFixture.h"
#include "screen/Reward.h"

namespace kingdom {
namespace {

class RewardDetailsTest : public GameTest {
 protected:
  RewardDetailsTest() {
    // The two rewards differ in their amount alone, so "1 " or "2 " in `shown` tells which was
    // delivered.
    game.data = json(R"({"rewards": {"a": [{"type": 5, "value": 1}], "b": [{"type": 5, "value": 2}]}})");
  }

  std::string shown;
  Ref<Node> screen = engine.scene().add(make<Node>());
  Ref<RewardDetails> details = screen->add(make<RewardDetails>(
      [this](const Value& rewards) { shown += std::to_string(*readReward(rewards[0]).amount) + " "; }));
};

TEST_F(RewardDetailsTest, ComeWhenTheyArriveAndThenAtOnce) {
  details->ask("a");
  EXPECT_EQ(shown, "");
  engine.run(1);
  EXPECT_EQ(shown, "1 ");
  details->ask("a");
  EXPECT_EQ(shown, "1 1 ");
}

TEST_F(RewardDetailsTest, ARowForAnotherRewardShowsOnlyThatOne) {
  details->ask("a");
  // Both questions are still open here; the later one replaces the former, whose answer must not
  // reach the row.
  details->ask("b");
  engine.run(1);
  EXPECT_EQ(shown, "2 ");
}

TEST_F(RewardDetailsTest, ACoveredScreenShowsThemWhenItComesBack) {
  details->ask("a");
  screen->removeFromParent(false);
  engine.run(1);
  EXPECT_EQ(shown, "");
  engine.scene().addChild(screen);
  EXPECT_EQ(shown, "1 ");
}

}  // namespace
}  // namespace kingdom
