/*
 * Tests the bar that shows the progress towards a goal with a boss behind it. Progress comes by
 * push. Whether the boss is there is asked through ActivityController and answered by a
 * notification that names the boss type, while its state and place are read from game.data. A
 * touch asks first and acts on the answer; the bar is hidden meanwhile, so a lost answer must not
 * leave it hidden for good.
 */
#include "GameFixture.h"

namespace kingdom {
namespace {

class MonsterProTest : public GameTest {
 protected:
  MonsterProTest() {
    game.data = json(R"({"scene": 11, "world": {}, "activities": {"57170": {"id": "57170"}, "57183": {"id": "57183"},
                         "57128": {"id": "57128"}}})");
    layouts.configure(json(R"({"MonsterPro": {"nodes": {"m_node": {"size": [200, 20]}}}})"));
    bar = layer->call("MonsterPro.new").object<Node>();
    engine.scene().addChild(bar);
  }

  void progress(int value, int max, int type) {
    layer->onPushBaseEvent("push.server.action",
                           {{"type", 17}, {"params", {{"value", value}, {"max_value", max}, {"type", type}}}});
  }
  void notify(const char* name, const Value& object = {}) { game.notifications.post(name, object); }
  void answer(int bossType) { notify("MSG_WORLD_BOSS_TIME_GET", bossType); }
  // Has to come before the answer() that is to find it, as the answer brings nothing but the type.
  void setBoss(int type, int state) {
    game.data.set("bosses", {{std::to_string(type), {{"m_BossState", state}, {"m_BossIndex", 4711}}}});
  }
  void touch() { fire("on_UI_monster_pro_touched", bar); }
  std::size_t requests() const { return game.callsOf("ActivityController", "startGetWorldBossTime").size(); }

  Ref<Node> bar;
};

TEST_F(MonsterProTest, ItIsShownWhileThereIsSomethingToReach) {
  // The fill is 200 * value / max and at most 200: 3 of 10 give 60, 12 of 10 give 200. A goal that
  // is reached stays on show while the boss has state 1; type 0 and a maximum of 0 hide the bar.
  const struct {
    int value, max, type, bossState;
    const char* text;  // null while hidden
    double fill;
  } cases[] = {
      {3, 10, 1, 0, "152321 3/10", 60},  {10, 10, 1, 0, nullptr, 0}, {12, 10, 1, 1, "152321 12/10", 200},
      {5, 10, 2, 0, "151919 5/10", 100}, {5, 10, 0, 0, nullptr, 0},  {0, 0, 1, 1, nullptr, 0},
  };
  for (const auto& c : cases) {
    setBoss(3, c.bossState);
    progress(c.value, c.max, c.type);
    ASSERT_EQ(bar->isVisible(), c.text != nullptr) << c.value << " of " << c.max << ", type " << c.type;
    if (!c.text) continue;
    EXPECT_EQ(player.text("m_label"), c.text);
    EXPECT_EQ(bar->find("m_spr")->getParent()->getContentSize().width, c.fill);
  }
  progress(3, 10, 1);
  game.data.set("scene", 1);
  notify("scene_changed");
  EXPECT_FALSE(bar->isVisible());
  game.data.set("scene", 11).set("activities", Value());
  notify("msg_queue_remove");
  EXPECT_FALSE(bar->isVisible());
}

TEST_F(MonsterProTest, ItMakesRoomForTheMarches) {
  const double width = engine.getScreenSize().width;
  for (const auto& [isTablet, marches, place] :
       {std::tuple{false, 1, 0.5}, {false, 2, 0.62}, {true, 0, 0.5}, {true, 1, 0.6}}) {
    // Both are set before the progress arrives, as that is when the bar is placed anew.
    game.data.set("tablet", isTablet).set("marches", marches);
    progress(3, 10, 1);
    EXPECT_DOUBLE_EQ(bar->getPositionX(), width * place) << marches;
  }
}

TEST_F(MonsterProTest, ATouchLeadsToTheBossOrToItsEvent) {
  progress(3, 10, 1);
  setBoss(3, 1);
  touch();
  touch();
  // The second touch falls into the wait and sends no further request.
  EXPECT_EQ(requests(), 1u);
  progress(4, 10, 1);
  answer(4);  // somebody else has asked for that one
  EXPECT_FALSE(bar->isVisible());
  answer(3);
  EXPECT_TRUE(bar->isVisible());
  // 4711 = 3 * 1201 + 1108, hence column 1108 in row 3.
  EXPECT_EQ(asked("WorldMapView", "gotoTilePoint"), json("[[1108, 3]]"));
  EXPECT_EQ(game.data["world"]["openTargetIndex"], Value(4711));

  setBoss(3, 0);
  touch();
  answer(3);
  EXPECT_EQ(asked("ActivityController", "shouActUIById"), Value::list({"57170"}));
  // The first answer has used up the touch; another one must not open the event again.
  answer(3);
  EXPECT_EQ(game.callsOf("ActivityController", "shouActUIById").size(), 1u);
}

TEST_F(MonsterProTest, NobodyIsTakenAwayFromAnOpenScreen) {
  progress(3, 10, 1);
  touch();
  openWindow("game.sample.SampleSubView");
  // The answer comes while a window is open, so it leads nowhere, and the touch after it does not
  // even ask.
  answer(3);
  touch();
  EXPECT_EQ(requests(), 1u);
  EXPECT_TRUE(game.callsOf("ActivityController", "shouActUIById").empty());
}

TEST_F(MonsterProTest, AMissedAnswerDoesNotHoldItUp) {
  progress(10, 10, 1);
  notify("scene_changed");
  EXPECT_EQ(requests(), 1u);
  progress(3, 10, 2);  // another boss by now
  EXPECT_FALSE(bar->isVisible());
  // The request was made for boss 3, so its answer ends the wait although the goal has changed
  // since.
  answer(3);
  EXPECT_TRUE(bar->isVisible());

  touch();
  // Off the scene the bar misses the answer; coming back has to end the wait instead.
  bar->removeFromParent(false);
  answer(4);
  engine.scene().addChild(bar);
  EXPECT_TRUE(bar->isVisible());
  touch();
  EXPECT_EQ(requests(), 3u);
  progress(3, 10, 2);
  // Without an answer the wait ends by itself within 15 seconds, and the bar can be touched again.
  player.tick(15);
  EXPECT_TRUE(bar->isVisible()) << "the answer was lost on the way";
  touch();
  EXPECT_EQ(requests(), 4u);
}

}  // namespace
}  // namespace kingdom
