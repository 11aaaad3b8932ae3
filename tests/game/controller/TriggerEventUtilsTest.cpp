/*
 * Sends commands and feeds server pushes through the game fixture, then checks what went out, what
 * was stored and what was posted. The commands in the first test share one name, so the number in
 * "type" tells their answers apart. Pushes take a similar path: their own "type" picks the feature
 * and "params" carries its values. Map pushes are separate commands that find a city by its point.
 */
#include "game/controller/TriggerEventUtils.h"

#include "CommonLib/LuaCmdController.h"
#include "GameFixture.h"
#include "game/controller/LuaActivityController.h"

namespace kingdom {
namespace {

namespace Triggers = TriggerEventUtils;

using TriggerEventUtilsTest = GameTest;

TEST_F(TriggerEventUtilsTest, AReplyGoesToTheCommandOfItsType) {
  Triggers::triggerMonsterProGet();
  Triggers::useItemToTarget(123, 456);
  // The ids go in as numbers and leave as texts, while the type stays a number.
  EXPECT_EQ(lastSent(), json(R"({"uid": "123", "item_id": "456", "type": 45})"));
  const auto pending = [] { return LuaCmdController::getInstance().getPendingCount(); };
  refuse("trigger.activity", "E100");
  EXPECT_EQ(pending(), 1u);  // an error that names no type ends the latest
  // The command of type 45 has already been ended by the error above, so this answer matches
  // nothing. It must not end the command of type 49, which still waits.
  fire("lua_cmd_back", {{"cmd", "trigger.activity"}, {"params", {{"type", 45}, {"errorCode", "E100"}}}});
  EXPECT_EQ(pending(), 1u);
  reply("trigger.activity", {{"type", 49}});
  EXPECT_EQ(pending(), 0u);
  EXPECT_TRUE(game.hints.empty());
}

TEST_F(TriggerEventUtilsTest, SendersRefuseTheWrongKindOfValue) {
  // An egg is chosen by a number and an exchange by a text, which is sent as a number. A wrong
  // kind or an empty target sends nothing.
  EXPECT_FALSE(Triggers::startBreakEgg("3"));
  EXPECT_FALSE(Triggers::startCharacterExchange(5));
  EXPECT_FALSE(Triggers::useItemToTarget({}, 1));
  EXPECT_EQ(sent(), "");
  EXPECT_TRUE(Triggers::startBreakEgg(3));
  EXPECT_EQ(lastSent()["index"], Value(3));
  EXPECT_TRUE(Triggers::startCharacterExchange("5"));
  EXPECT_EQ(lastSent()["para1"], Value(5));
}

TEST_F(TriggerEventUtilsTest, PushesReachTheirFeature) {
  push("push.server.action", json(R"({"type": 10, "params": {"value": 3, "max_value": 9, "type": 2}})"));
  EXPECT_EQ(fire("on_get_act_monster_pro"), json(R"({"nowCnt": "3", "totalCnt": "9"})"));
  // Times arrive in milliseconds, here even as a text, and are kept in seconds: "5000" becomes 5.
  push("push.server.action", json(R"({"type": 14, "params": {"free_num": 2, "free_time": "5000"}})"));
  EXPECT_EQ(LuaActivityController::getInstance().getEggBoard().free_time, 5);
  push("push.server.action", json(R"({"type": 11, "params": {"endTime": 7}})"));
  EXPECT_EQ(posted("activity_callback")[0]["endTime"], Value(7));

  push("push.server.action", json(R"({"type": 12, "params": {}})"));
  EXPECT_TRUE(posted("msg_refreash_tool_data").empty());
  push("push.server.action", json(R"({"type": 12, "params": {"reward_list": [{"type": 0, "value": 5}]}})"));
  EXPECT_EQ(posted("msg_refreash_tool_data").items().size(), 1u);

  game.data.set("player", {{"gold", 50}});
  // Neither missing params nor params without gold may touch the gold that the player has.
  push("push.server.action", json(R"({"type": 15})"));
  push("push.server.action", json(R"({"type": 15, "params": {}})"));
  EXPECT_EQ(game.data["player"]["gold"], Value(50));
  push("push.server.action", json(R"({"type": 15, "params": {"gold": 70}})"));
  EXPECT_EQ(game.data["player"]["gold"], Value(70));
  push("push.server.action", json(R"({"type": 99})"));
}

TEST_F(TriggerEventUtilsTest, CitiesOnTheMapChangeTheirLook) {
  game.data.set("cities", json(R"({"12": {"player": {}}, "13": {}})"));
  const char* hit = R"({"worldpointid": 12, "overlap": {"count": 3, "sid": 77, "set": 5000}})";
  push("push.overlap.status", json(hit));
  EXPECT_FALSE(engine.scene().find("overlap")) << "the map is closed";
  game.data.set("scene", 11);
  push("push.overlap.status", json(hit));
  const auto layer = engine.scene().find("overlap");
  ASSERT_EQ(layer->getChildren().size(), 1u) << "a \"+1\" rises";
  player.tick(1.2);
  EXPECT_TRUE(layer->getChildren().empty());
  push("push.city.status", json(R"({"worldpointid": 12, "sid": 78, "set": 6000})"));
  push("push.city.status", json(R"({"worldpointid": 13, "sid": 78, "set": 6000})"));  // nobody lives there any more
  push("push.city.status", json(R"({"worldpointid": 14, "sid": 78, "set": 6000})"));
  const Value player = game.data["cities"]["12"]["player"];
  EXPECT_EQ(player["overlapEndTime"], Value(5000));
  EXPECT_EQ(player["overlapCnt"], Value(3));
  EXPECT_EQ(player["status"], Value(78));
  // One post for each of the three pushes about city 12, the one with the closed map included.
  // Point 13 has no player and 14 no city, so neither is posted.
  EXPECT_EQ(posted("MSG_RECREATE_MAP_CITY"), Value::list({12, 12, 12}));
}

}  // namespace
}  // namespace kingdom
