/*
 * Plays through the arena's entrance window and the bar that shows a running battle. In the
 * window, the army list and the state pushed by the server together decide what the main button
 * says and whether it can be pressed. The bar is built from log-in data, then follows the clock
 * and the news about marches and scenes.
 */
#include "GameFixture.h"
#include "engine/Sprite.h"
#include "game/Arena/ArenaController.h"

namespace kingdom {
namespace {

class ArenaEnterViewTest : public GameTest {
 protected:
  void open(const char* armies = R"([{"armyId": "1", "count": 5}])") {
    ArenaController::openArenaView();
    reply("arena.troop", {{"armyArray", json(armies)}});
  }
  void tellState(int state) { push("push.arena.state", {{"state", state}}); }
};

TEST_F(ArenaEnterViewTest, APlayerAppliesAndEnters) {
  ArenaController::openArenaView();
  EXPECT_FALSE(player.isEnabled("m_btnOk"));
  reply("arena.troop", json(R"({"armyArray": [{"armyId": "1", "count": 5}]})"));
  EXPECT_EQ(player.text("m_msgLabelTitle"), "1,5|");
  EXPECT_FALSE(player.isEnabled("m_btnOk")) << "nobody knows how far the player is";
  tellState(0);
  player.tap("申请匹配");
  EXPECT_FALSE(player.isEnabled("m_btnOk"));
  // A refusal frees the button again, which is why arena.apply stands twice in the requests below.
  refuse("arena.apply", "E7");
  player.tap("申请匹配");
  reply("arena.apply", json(R"({"state": 1})"));
  EXPECT_EQ(player.text("m_msgLabel"), "申请，匹配中...");
  EXPECT_FALSE(player.isEnabled("m_btnOk"));
  tellState(2);
  player.tap("进入");
  reply("arena.enter", json(R"({"serverType": 7})"));
  // The answer has come, yet this tap must do nothing: neither a second arena.enter nor a second
  // call of crossServerHandler may follow.
  player.tap("m_btnOk");  // the game takes a moment to set out
  EXPECT_EQ(sent(), "arena.info arena.troop arena.apply arena.apply arena.enter");
  EXPECT_EQ(game.callsOf("GameController", "crossServerHandler").size(), 1u);
  game.popups.removeAll();
  // State 2 is still known from before, so the new window offers to enter without being told
  // again.
  open();
  EXPECT_TRUE(player.isEnabled("进入")) << "after a journey that has failed";
  tellState(3);
  EXPECT_EQ(player.text("m_btnOk"), "离开");
  EXPECT_FALSE(player.isEnabled("m_btnOk"));
  tellState(9);
  EXPECT_EQ(player.text("m_btnOk"), "离开") << "an unknown state says nothing";
}

TEST_F(ArenaEnterViewTest, WithoutArmiesThePlayerIsLedToThem) {
  open("[]");
  // State 0 would allow applying; the missing armies alone hold the button back.
  tellState(0);
  EXPECT_EQ(player.text("m_msgLabelTitle"), "还未配置兵力");
  EXPECT_FALSE(player.isEnabled("m_btnOk"));
  player.tap("去配兵");
  EXPECT_EQ(asked("LuaController", "openPopViewInLua"), json(R"([{"name": "MarchFormationView", "index": "11"}])"));
  EXPECT_EQ(game.popups.size(), 0u);
}

class ArenaProTest : public GameTest {
 protected:
  ArenaProTest() {
    game.data = json(R"({"player": {"uid": "7", "serverType": 7}, "scene": 11, "marches": 1,
                         "texts": {"164056": "Ends in {0}"}})");
    const std::int64_t now = game.clocks.serverSeconds();
    // The battle lasts k1 = 2 minutes and has 90 seconds to go, so (120 - 90) / 120 = 25 % of it
    // has passed.
    fire("on_init_data", Value{{"arenaPlayerArray", json(R"([{"uid": "7", "side": "0"}])")},
                               {"arenaEndTime", (now + 90) * 1000},
                               {"dataConfig", json(R"({"fight_arena": {"k1": 2}})")},
                               {"fightArenaScore0", 12500},
                               {"fightArenaScore1", 900}});
    bar = engine.scene().add(layer->call("ArenaPro.create").object<Node>());
  }
  double place() const { return bar->getPositionX() / engine.getScreenSize().width; }
  double progress() const {
    // m_timeProgress has to be a ProgressTimer, since the cast gives null for another type of
    // node.
    return std::dynamic_pointer_cast<ProgressTimer>(bar->find("m_timeProgress"))->getPercentage();
  }
  Ref<Node> bar;
};

TEST_F(ArenaProTest, ShowsHowTheBattleGoes) {
  EXPECT_EQ(player.text("m_time"), "Ends in 00:01:30");
  EXPECT_EQ(player.text("m_greenScore"), "165266(12,500)");
  EXPECT_EQ(player.text("m_blueScore"), "106235(900)");
  EXPECT_DOUBLE_EQ(progress(), 25);
  // This is ten seconds past the end: the time stops at zero and the progress at 100.
  player.tick(100);
  EXPECT_EQ(player.text("m_time"), "Ends in 00:00:00");
  EXPECT_DOUBLE_EQ(progress(), 100);
}

TEST_F(ArenaProTest, MakesRoomForMarchesAndStaysInTheArena) {
  EXPECT_DOUBLE_EQ(place(), 0.5);
  game.data.set("marches", 2);
  CCSafeNotificationCenter::postNotification("msg_queue_remove");
  EXPECT_DOUBLE_EQ(place(), 0.62);
  game.data.set("scene", 1);
  CCSafeNotificationCenter::postNotification("scene_changed");
  EXPECT_FALSE(bar->isVisible());
  game.data.set("scene", 11);
  // The new Value shares its dictionary with game.data, so the player there is changed. The scene
  // is 11 again, which leaves serverType as the sole reason to hide.
  Value(game.data["player"]).set("serverType", 0);
  CCSafeNotificationCenter::postNotification("scene_changed");
  EXPECT_FALSE(bar->isVisible());
}

}  // namespace
}  // namespace kingdom
