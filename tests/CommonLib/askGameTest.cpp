/*
 * Follows requests whose outcome the game tells through notifications instead of a direct reply.
 * askGame takes a description of the request, a function that starts it and one for its end. News,
 * a failure, a call back, a wait of 16 or a purge then settles it. The tests post the news, let
 * time pass and read from log which handlers ran and in what order.
 */
#include "CommonLib/askGame.h"

#include "CommonLib/LuaCommand.h"
#include "GameFixture.h"

namespace kingdom {
namespace {

class AskGameTest : public GameTest {
 protected:
  /// Uses one of three shields.
  void use() {
    askGame(
        {.thing = "shield",
         .news = {"items"},
         .isOver = [this] { return shields < 3; },
         .failures = {"refused"},
         .succeeded = [this] { log += "used "; },
         .lost = [this] { log += "lost "; }},
        [this] { ++asked; }, [this] { log += "ended "; });
  }
  void tell(const char* news) {
    game.notifications.post(news);
    // The news are weighed as time passes, not within the post, so a tick has to follow.
    player.tick(1);
  }

  int shields = 3;
  int asked = 0;
  std::string log;
};

TEST_F(AskGameTest, IsUnderWayUntilTheGameHasToldHowItWent) {
  const std::pair<const char*, std::function<void()>> endings[] = {
      {"used ended ", [&] { tell("items"); }},
      {"ended ", [&] { tell("refused"); }},
      {"lost ended ", [&] { player.tick(16); }},
      {"ended ", [&] { fire("purge_controller"); }},
  };
  for (const auto& [expected, end] : endings) {
    asked = 0;
    log.clear();
    shields = 3;
    use();
    tell("items");
    EXPECT_TRUE(isAsked("shield")) << "the news were about something else";
    // The shield is used up only in the pass that should succeed. Wrapping one side in std::string
    // compares the texts and not the pointers.
    if (expected == std::string("used ended ")) shields = 2;
    end();
    EXPECT_EQ(log, expected);
    EXPECT_EQ(asked, 1);
    EXPECT_FALSE(isAsked("shield"));
    tell("items");
    EXPECT_EQ(log, expected) << "nobody listens any longer";
  }
}

TEST_F(AskGameTest, TheSameIsDoneOnce) {
  use();
  use();
  shields = 2;
  tell("items");
  // The second use joins the first: nothing more is asked and just its end is reported.
  EXPECT_EQ(asked, 1);
  EXPECT_EQ(log, "used ended ended ");
}

TEST_F(AskGameTest, WhatIsToldLateCountsForTheLastRequest) {
  use();
  player.tick(16);
  use();
  player.tick(16);
  shields = 2;
  tell("items");
  tell("items");
  // Both requests were given up, yet the late news bring a single "used ". The second telling
  // finds nobody left to credit.
  EXPECT_EQ(log, "lost ended lost ended used ");
  shields = 3;
  use();
  player.tick(16);
  fire("purge_controller");
  shields = 2;
  log.clear();
  tell("items");
  EXPECT_EQ(log, "") << "another player";
}

TEST_F(AskGameTest, WhatTheGameCallsBackForOneRequestCountsWhateverElseIsHeard) {
  std::vector<Value> bought;
  const auto buy = [&](const std::string& id) {
    askGame(
        {.thing = id, .failures = {"refused"}, .succeeded = [this, id] { log += id + " "; }},
        [&](const Value& done) { bought.push_back(done); }, [this, id] { log += id + "! "; });
  };
  for (const char* id : {"a", "b", "c"}) buy(id);
  // Calling back ends b alone. The refusal below names no request and therefore ends both a and c.
  bought[1]();
  EXPECT_EQ(log, "b b! ");
  tell("refused");
  EXPECT_FALSE(isAsked("a"));
  buy("a");
  // This belongs to the first a, already ended by the refusal. Its success is still noted, but
  // once for two calls, and the second a stays under way.
  bought[0]();
  bought[0]();
  EXPECT_EQ(log, "b b! a! c! a ");
  EXPECT_TRUE(isAsked("a")) << "the second one";
  fire("purge_controller");
  bought[2]();
  EXPECT_EQ(log, "b b! a! c! a a! ") << "another player";
}

TEST_F(AskGameTest, WhatTheServerIsAskedAboutTheNewsBelongsToIt) {
  const auto pay = [this] {
    askGame(
        {.thing = "pack",
         .news = {"paid"},
         .succeeded = [this] { log += "paid "; },
         .lost = [this] { log += "lost "; }},
        [] {}, [this] { log += "ended "; });
  };
  for (const bool isAnswered : {true, false}) {
    log.clear();
    pay();
    send({.name = "another.question"});
    player.tick(1);
    game.notifications.post("paid");
    // Asked right after the news, so the request stays under way until this is answered or given
    // up. The unanswered question sent before the news doesn't hold it up.
    send({.name = "pack.info"});
    player.tick(1);
    EXPECT_TRUE(isAsked("pack"));
    isAnswered ? reply("pack.info") : player.tick(16);
    EXPECT_FALSE(isAsked("pack"));
    EXPECT_EQ(log, "paid ended ");
  }
}

TEST_F(AskGameTest, ThePlayerMayLeaveWhileItIsHeard) {
  askGame({.thing = "pack", .news = {"paid"}, .about = "pack", .succeeded = [this] { log += "paid "; }}, [] {});
  player.tick(16);
  bool hasLeft = false;
  engine.scene().add(make<Observer>(askedNews, [&](const Value&) {
    // The exchange lets the purge be fired once, even if it leads to the same news again. By then
    // the late success is being announced, and its handler must not run for a player who has left.
    if (!std::exchange(hasLeft, true)) fire("purge_controller");
  }));
  game.notifications.post("paid", "pack");
  player.tick(1);
  EXPECT_TRUE(hasLeft);
  EXPECT_EQ(log, "");
}

TEST_F(AskGameTest, WhatHasEndedIsNotLost) {
  askGame(
      {.thing = "pack", .news = {"paid"}, .lost = [this] { log += "lost "; }}, [] {}, [this] { log += "ended "; });
  game.notifications.post("paid");
  send({.name = "pack.info"});
  // Long enough for pack.info to be given up too, which must not turn the request, already
  // confirmed by the news, into a lost one.
  player.tick(40);
  EXPECT_EQ(log, "ended ");
}

}  // namespace
}  // namespace kingdom
