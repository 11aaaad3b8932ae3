/*
 * Checks how the city scene opens its areas, bounds the camera, places treasure boxes and plays
 * its celebrations. enter() builds a fresh city for a civilization and lets the scene set it up,
 * after which server data, notifications and handleOpenLeftScene change what stands on the map.
 * The tests look at the children of the map, the requests sent and the calls to the camera. Much
 * of it runs on time, so engine.run() moves each scene on.
 */
#include "game/ImperialScene/CityScene.h"

#include <set>

#include "GameFixture.h"
#include "TemporaryFolder.h"
#include "game/ImperialScene/ImperialSceneLuaManager.h"
#include "game/ImperialScene/NpcController.h"
#include "game/ImperialScene/waypoints.h"
#include "game/utility/gameConst.h"
#include "host/objects/homeCity.h"

namespace kingdom {
namespace {

// Tag by which countFigures() finds the gold box among the children of the map.
constexpr int goldBox = 57153;

class CitySceneTest : public GameTest {
 protected:
  CitySceneTest() {
    game.data = json(R"({"switches": {"subcity": true, "hero_building": true}, "cityLevel": 14})");
    fire("on_init_data", json(R"({"dataConfig": {"subcity_reward": {"k4": 20, "k5": 15}}})"));
  }
  // Runs before the base class is torn down, so the city leaves the scene while the fixture still
  // exists.
  ~CitySceneTest() override { city->removeFromParent(); }

  /// The player comes to the city, whose look follows from the civilization.
  void enter(int race = 0) {
    game.data.set("race", race);
    // The old city goes first, and the new one is announced before it joins the scene. The short
    // run lets the setup take place.
    city->removeFromParent();
    city = make<HomeCity>();
    fire("on_ImperialScene_init", city);
    engine.scene().addChild(city, -1);
    engine.run(0.1);
  }
  /// The middles of the ways on which boxes stand.
  std::set<double> boxes() const {
    // Ways are told apart by the x of their middle, and a set counts two boxes on one way only
    // once.
    std::set<double> found;
    for (const auto& line : cityLines()) {
      for (const auto& node : city->getMap()->getChildren()) {
        if (node->getPosition() == line.middle()) found.insert(line.middle().x);
      }
    }
    return found;
  }
  void sendBoxes(int count) {
    NpcController::getInstance().getNpcRwd();
    Value list = Value::list();
    for (int i = 0; i < count; ++i) list.add(Value::dictionary());
    reply("branchcity.enter", {{"rewardarray", list}});
  }
  std::size_t countFigures() const {
    const auto& all = city->getMap()->getChildren();
    return static_cast<std::size_t>(
        std::ranges::count_if(all, [](const auto& node) { return node->getTag() == goldBox; }));
  }

  Ref<HomeCity> city = make<HomeCity>();
};

TEST_F(CitySceneTest, TheCameraGoesAsFarAsTheCityIsOpen) {
  using namespace ImperialData;
  const auto leftAt = [&](int race, int level) {
    game.data.set("cityLevel", level);
    enter(race);
    // The first argument of the bound is its left edge, which is negative, so the sign is turned
    // to compare it with a width.
    return -asked("YPViewport", "setWorldBound")[0][0].number();
  };
  EXPECT_EQ(leftAt(0, 1), LeftSceneWidth);
  EXPECT_EQ(leftAt(1, 19), Race1SceneInitWidth);
  EXPECT_EQ(leftAt(1, 20), Race1HeroSceneWidth);
  EXPECT_EQ(leftAt(2, 20), Race2HeroSceneWidth);
  // The city is kept for a later return. Its last bound was that of race 2, so LeftSceneWidth
  // below shows that the opening was remembered while the city was off the scene.
  city->removeFromParent(false);
  ImperialSceneLuaManager::getInstance().handleOpenLeftScene(1);  // while the player is on the world map
  engine.scene().addChild(city, -1);
  engine.run(0.1);
  EXPECT_EQ(asked("YPViewport", "setWorldBound")[0],
            Value::list({-LeftSceneWidth, -BottomSceneHeight, LeftSceneWidth + RightSceneWidth,
                         TopSceneHeight + BottomSceneHeight}));
}

TEST_F(CitySceneTest, AnAreaIsAskedForOnceThePlayerKnowsTheCity) {
  game.data.set("cityLevel", 20);
  enter();
  EXPECT_EQ(sent(), "") << "the player has just come";
  CCSafeNotificationCenter::postNotification("msg_update_create_building", 419000001);
  EXPECT_EQ(sent(), "");
  CCSafeNotificationCenter::postNotification("msg_update_create_building", FUN_BUILD_MAIN_CITY_ID);
  EXPECT_EQ(sent(), "branchcity.open");
  // The next log-in knows of the branch city, so that nobody asks for it again.
  fire("on_init_data", {{"branchcityopen", "1"}});
  fire("data_init_end");
  // rfind looks for the last occurrence, so finding it at 0 means that the area was asked for just
  // once.
  EXPECT_EQ(sent().rfind("branchcity.open"), 0u);
  EXPECT_TRUE(sent().ends_with("branchcity.enter"));
}

TEST_F(CitySceneTest, EachTreasureBoxHasAWayOfItsOwn) {
  fire("on_init_data", {{"branchcityopen", "1"}});
  enter();
  EXPECT_EQ(sent(), "branchcity.enter");
  sendBoxes(3);
  EXPECT_EQ(boxes().size(), 3u);
  // There are 21 ways, so four of the 25 boxes find no place.
  sendBoxes(25);
  EXPECT_EQ(boxes().size(), 21u);
  NpcController::getInstance().getNpcRwd();
  // A refused request leaves the boxes as they are; only an empty list clears them.
  refuse("branchcity.enter", "E100");
  EXPECT_EQ(boxes().size(), 21u);
  sendBoxes(0);
  EXPECT_EQ(boxes().size(), 0u);
  enter(1);
  sendBoxes(3);
  EXPECT_EQ(boxes().size(), 0u) << "other civilizations have no branch city to walk in";
}

TEST_F(CitySceneTest, AnOpeningIsCelebratedWhileThePlayerWatches) {
  enter();
  const auto crowns = [&] { return city->getMap()->find("CrownDown_1") != nullptr; };
  const auto camera = [&] { return asked("ImperialScene", "onMoveToPos"); };
  ImperialSceneLuaManager::getInstance().handleOpenLeftScene(2);
  EXPECT_EQ(camera(), json("[100, 1332.9, 2, 4, 0.6, true]"));
  // The crowns are there at 4.2 seconds and gone at 4.7, when the camera moves on. The firework
  // follows within three more seconds.
  engine.run(4.2);
  EXPECT_TRUE(crowns());
  engine.run(0.5);
  EXPECT_FALSE(crowns());
  EXPECT_EQ(camera(), json("[-400, 1000, 2, 3, 0.6, true]"));
  EXPECT_EQ(posted("msg_sqersoldier_animation"), json("[100]"));
  engine.run(3);
  EXPECT_EQ(posted("showFirework"), json(R"([{"itemId": 200680}])"));
  // Something takes taps in the corner while the show runs and lets go of them at its end.
  EXPECT_TRUE(player.tapAt({5, 5}));
  engine.run(3.6);
  EXPECT_FALSE(player.tapAt({5, 5}));

  game.data.set("tablet", true);
  ImperialSceneLuaManager::getInstance().handleOpenLeftScene(1);
  engine.run(4.2);
  EXPECT_EQ(camera(), json("[-1400, 2000, 2, 3, 1, true]"));
  EXPECT_FALSE(crowns());
  // Lets this show run out, so that nothing of it is left on the layer checked below.
  engine.run(7);

  openPanel("game.alliance.AllianceHelpView");
  ImperialSceneLuaManager::getInstance().handleOpenLeftScene(1);
  EXPECT_TRUE(engine.scene().find("layer 8")->getChildren().empty()) << "a player who does something else goes on";
}

TEST_F(CitySceneTest, TheNextAreaIsBuiltForAllToSee) {
  const TemporaryFolder root;
  engine.files.setResourceRootPath(root.path);
  for (const char* file : {"zhu_cheng_1.json", "zhucheng.json", "fenCheng.atlas"})
    engine.files.write(root.path + "/" + file, "-");
  const auto parts = [&](int level, int race) {
    game.data.set("cityLevel", level);
    enter(race);
    // The child with z order 2030 has to exist even when it holds no parts, as its children are
    // counted directly.
    const auto& all = city->getMap()->getChildren();
    return (*std::ranges::find(all, 2030, &Node::getZOrder))->getChildren().size();
  };
  EXPECT_EQ(parts(12, 0), 0u);
  EXPECT_EQ(parts(13, 0), 2u);
  EXPECT_EQ(parts(13, 1), 0u);
  parts(13, 0);
  ImperialSceneLuaManager::getInstance().handleOpenLeftScene(1);
  engine.run(5);
  EXPECT_EQ((*std::ranges::find(city->getMap()->getChildren(), 2030, &Node::getZOrder))->getChildren().size(), 0u);
}

TEST_F(CitySceneTest, TheGoldBoxStandsThereUntilItsRewardsHaveEnded) {
  game.data.set("groups", json(R"({"golden_roulette": {"1": {}, "2": {"rewardSendTime": "30"}}})"));
  game.data.set("goldBoxEnd", 1'000'000);
  // rewardSendTime is in minutes: 30 make 1800 seconds, so ten are left here. The second
  // data_init_end comes after them and removes the figure.
  game.clocks.set(1'000'000 + 1790);
  enter();
  fire("data_init_end");
  EXPECT_EQ(countFigures(), 1u);
  engine.run(10);
  fire("data_init_end");
  EXPECT_EQ(countFigures(), 0u);
}

}  // namespace
}  // namespace kingdom
