/*
 * Checks a store of activity values, refresh times, types and intervals that the server sends as
 * "key=value" texts joined by semicolons. Events ask for keys and later read single entries, and
 * each answer is merged into what is already known until a purge. From these entries the
 * controller works out refresh intervals in seconds and the next return of a boss.
 */
#include "game/controller/LuaActivityController.h"

#include "GameFixture.h"

namespace kingdom {
namespace {

class LuaActivityControllerTest : public GameTest {
 protected:
  void answer(const char* params) { reply("get.activity.value", json(params)); }
  Value ask(const char* event, const char* key) { return fire(event, {{"key", key}}); }
};

TEST_F(LuaActivityControllerTest, KeepsWhatTheServerTellsOfEachKey) {
  fire("requestActValueAndTime", {{"key", "a;b"}});
  // An entry counts when it splits into exactly one key and one value, so "b" and "c=2=3" are
  // dropped.
  answer(R"({"keys": "a;b", "values": "a=1;b;c=2=3;d=4", "refreshTimes": "a=900000"})");
  EXPECT_EQ(posted("msg_act_key_value_back"), Value::list({"a;b"}));
  EXPECT_EQ(ask("get_act_key_value", "a")["value"], Value("1"));
  EXPECT_EQ(ask("get_act_key_time", "a")["time"], Value("900000"));
  EXPECT_FALSE(ask("get_act_key_value", "b").has("value"));
  EXPECT_FALSE(ask("get_act_key_value", "c").has("value"));

  fire("requestActValueAndTime", {{"key", "a"}});
  // Merging overwrites a, sets its time to an empty text because "a=" still names the key, and
  // leaves d alone.
  answer(R"({"values": "a=7", "refreshTimes": "a="})");
  EXPECT_EQ(ask("get_act_key_value", "a")["value"], Value("7"));
  EXPECT_EQ(ask("get_act_key_time", "a")["time"], Value(""));
  EXPECT_EQ(ask("get_act_key_value", "d")["value"], Value("4"));

  fire("requestActValueAndTime", {{"key", "a"}});
  refuse("get.activity.value", "E1");
  // A refusal of this request is kept from the player: no hint is shown.
  EXPECT_TRUE(game.hints.empty());

  LuaActivityController::purge();
  EXPECT_FALSE(ask("get_act_key_value", "a").has("value"));
}

TEST_F(LuaActivityControllerTest, IntervalsAreInSeconds) {
  struct Case {
    const char* interval;
    const char* type;
    std::optional<std::int64_t> seconds;
  };
  for (const auto& [interval, type, seconds] :
       {Case{"2", "3", 172800}, Case{"1", "6", 31536000}, Case{"2", "7", {}}, Case{"x", "1", 0}, Case{"2", "", {}}}) {
    auto& controller = LuaActivityController::getInstance();
    controller.onGetServerActValue(
        {{"refreshInterval", std::string("k=") + interval}, {"refreshType", std::string("k=") + type}});
    EXPECT_EQ(controller.getRealRefreshIntervalByKey("k"), seconds) << interval << " of " << type;
    LuaActivityController::purge();
  }
}

TEST_F(LuaActivityControllerTest, TheBossReturnsOnItsGrid) {
  // The clock is in seconds and the reset times below are in milliseconds. Type 2 with interval 1
  // makes steps of 3600 seconds.
  game.clocks.set(10'000);
  const auto next = [&](const std::string& reset) {
    const std::string boss = "S$long_worldboss_icedragon_count=";
    LuaActivityController::getInstance().onGetServerActValue(
        {{"refreshTimes", boss + reset}, {"refreshType", boss + "2"}, {"refreshInterval", boss + "1"}});
    return fire("get_29_boss_resetTime")["time"].text();
  };
  EXPECT_EQ(next("12000000"), "12000");
  // A past reset moves on in whole steps until it is later than now: 9000 + 3600 = 12600. From
  // 6400 one step gives 10000, which is now, so another follows. A reset still ahead, like 12000,
  // is returned unchanged.
  EXPECT_EQ(next("9000000"), "12600");
  EXPECT_EQ(next("6400000"), "13600") << "exactly on the grid";
  EXPECT_EQ(next("0"), "");
}

}  // namespace
}  // namespace kingdom
