#include "CommonLib/askGame.h"

#include "CommonLib/LuaCommand.h"
#include "GameFixture.h"

namespace kingdom {
namespace {

class AskGameTest : public GameTest {
 protected:
  /// Uses one of three shields.
  void use() {
    askGame({.thing = "shield",
             .news = {"items"},
             .isOver = [this] { return shields < 3; },
             .failures = {"refused"},
             .succeeded = [this] { log += "used "; },
             .lost = [this] { log += "lost "; }},
            [this] { ++asked; }, [this] { log += "ended "; });
  }
  void tell(const char* news) {
    game.notifications.post(news);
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
  EXPECT_EQ(asked, 1);
  EXPECT_EQ(log, "used ended ended ");
}

TEST_F(AskGameTest, WhatTheServerIsAskedAboutTheNewsBelongsToIt) {
  askGame({.thing = "pack", .news = {"paid"}}, [] {});
  game.notifications.post("paid");
  send({.name = "pack.info"});
  player.tick(1);
  EXPECT_TRUE(isAsked("pack"));
  reply("pack.info");
  EXPECT_FALSE(isAsked("pack"));
}

}  // namespace
}  // namespace kingdom
