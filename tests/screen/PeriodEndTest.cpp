/*
 * Runs PeriodEnd against a clock that starts at 1000 and a server that answers on demand, and
 * counts the requests. The component gets two callbacks: one reads `end`, the other sends
 * war.stage, whose answer writes `end` again. So each reply settles when the next question is due.
 */
#include "screen/PeriodEnd.h"

#include "CommonLib/LuaCommand.h"
#include "GameFixture.h"

namespace kingdom {
namespace {

/// A screen that shows a stage of some war, over at second 1010.
class PeriodEndTest : public GameTest {
 protected:
  PeriodEndTest() {
    game.clocks.set(1000);
    screen->add(make<PeriodEnd>([this] { return end; },
                                [this] {
                                  send({.name = "war.stage",
                                        .succeeded = [this](const Value& stage) { end = stage["end"].integer(); }});
                                }));
    engine.scene().addChild(screen);
  }
  std::size_t asked() const { return game.server.sent.size(); }

  Ref<Node> screen = make<Node>();
  std::int64_t end = 1010;
};

TEST_F(PeriodEndTest, AsksOnceAndThenPatientlyWhileTheAnswerTellsOfTheOldPeriod) {
  engine.run(10);
  EXPECT_EQ(asked(), 0u) << "the server's clock may still be in the last second";
  engine.run(1);
  EXPECT_EQ(asked(), 1u);
  reply("war.stage", {{"end", 1010}});
  // The clock stands at 1011, so these steps lead to 1024 and then to 1026: while the answer still
  // names 1010, the question is repeated after some 15 seconds.
  engine.run(13);
  EXPECT_EQ(asked(), 1u);
  engine.run(2);
  EXPECT_EQ(asked(), 2u);
  engine.run(15);
  EXPECT_EQ(asked(), 3u) << "the second question was lost";
  reply("war.stage", {{"end", 1050}});
  engine.run(8);
  EXPECT_EQ(asked(), 3u);
  engine.run(2);
  EXPECT_EQ(asked(), 4u) << "the next period";
  // An end of 0 stops the asking, although 0 lies far before the clock's time.
  reply("war.stage", {{"end", 0}});
  engine.run(60);
  EXPECT_EQ(asked(), 4u) << "nothing more to come";
}

TEST_F(PeriodEndTest, ARefusalIsToldOnce) {
  engine.run(11);
  refuse("war.stage", "E1");
  EXPECT_EQ(game.hints, std::vector<std::string>{"E1"});
  engine.run(15);
  refuse("war.stage", "E1");
  EXPECT_EQ(game.hints.size(), 1u);
  send({.name = "war.join"});
  refuse("war.join", "E2");
  EXPECT_EQ(game.hints.back(), "E2") << "what the player does is told";
}

TEST_F(PeriodEndTest, AsksOnlyWhileItsScreenIsOnTheStage) {
  screen->removeFromParent(false);
  engine.run(60);
  EXPECT_EQ(asked(), 0u);
  // The end passed while the screen was away, so entering asks at once, without a further run of
  // the engine.
  engine.scene().addChild(screen);
  EXPECT_EQ(asked(), 1u);
}

}  // namespace
}  // namespace kingdom
