/*
 * Tests the bar for the miracle's defence, which draws on two pushes, the type of the server and
 * the building table. It appears once both pushes have come and goes when the server is a normal
 * one.
 */
#include "GameFixture.h"
#include "game/utility/gameConst.h"

namespace kingdom {
namespace {

class MiracleProTest : public GameTest {
 protected:
  MiracleProTest() {
    game.data = json(R"({"scene": 11, "player": {"serverType": 6}, "marches": 1,
      "groups": {"item_neutralServer_building": {"1": {"type": "2"}, "2": {"type": "1", "x": "4", "y": "1"}}}})");
    game.clocks.set(1000);
    layouts.configure(json(R"({"MonsterPro": {"nodes": {"m_node": {"size": [200, 20]}}}})"));
    bar = layer->call("MiraclePro.new").object<Node>();
    engine.scene().addChild(bar);
  }
  void refresh() { game.notifications.post("scene_changed"); }
  Ref<Node> bar;
};

TEST_F(MiracleProTest, ShowsHowTheMiracleStandsWhileItIsFoughtFor) {
  push("push.user.neutral.info", {{"state", 2}});
  refresh();
  EXPECT_FALSE(bar->isVisible()) << "nothing is known of it";
  push("push.world.building",
       json(R"({"state": 4, "curdef": 80, "maxdef": 100, "starttime": 1000000, "updatetime": 1010000})"));
  player.tick(5);
  EXPECT_TRUE(bar->isVisible());
  // No texts are loaded, so the id 165040 stands before the numbers. The 80 run out between second
  // 1000 and second 1010; at 1005 half of them are left, 40.
  EXPECT_EQ(player.text("m_label"), "16504040/100");
  EXPECT_TRUE(bar->find("m_spr")->isVisible());
  // This push brings the state alone; 80 and 100 are kept from the one before.
  push("push.world.building", {{"state", 2}});
  refresh();
  EXPECT_EQ(player.text("m_label"), "16504080/100");
  EXPECT_FALSE(bar->find("m_spr")->isVisible());
  EXPECT_TRUE(bar->find("m_sprBlue")->isVisible());

  bar->call("onTouched", Arguments());
  // The way leads to the building of type 1, though it is second in the table.
  EXPECT_EQ(asked("WorldMapView", "gotoTilePoint"), json("[[4, 1]]"));
  game.data["player"].set("serverType", static_cast<int>(ServerType::Normal));
  refresh();
  EXPECT_FALSE(bar->isVisible());
}

}  // namespace
}  // namespace kingdom
