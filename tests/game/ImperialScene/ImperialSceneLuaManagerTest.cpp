/*
 * Checks when the city asks the server to open its side areas and what follows from the answer. A
 * test logs in with a stored state, raises the main building's level and looks at the request that
 * went out, if one did. The manager is a single instance, so a login first purges it, then
 * delivers the login data and lastly has the open state worked out.
 */
#include "game/ImperialScene/ImperialSceneLuaManager.h"

#include "GameFixture.h"
#include "game/ImperialScene/NpcController.h"

namespace kingdom {
namespace {

class BranchCityTest : public GameTest {
 protected:
  BranchCityTest() {
    game.data = json(R"({"switches": {"subcity": true, "hero_building": true}, "cityEntered": true})");
  }
  /// The player logs in with areas that open at levels 15 and 20.
  void logIn(const Value& state) {
    fire("purge_controller");
    fire("on_init_data",
         {{"branchcityopen", state}, {"dataConfig", json(R"({"subcity_reward": {"k4": 20, "k5": 15}})")}});
    city().setBranchOpenType();
  }
  static ImperialSceneLuaManager& city() { return ImperialSceneLuaManager::getInstance(); }
  /// What the server is asked to open at a level of the main building.
  Value asksAt(int level) {
    game.data.set("cityLevel", level);
    // An older request may still be the last one sent, so only a longer list proves that this
    // check asked for something; otherwise an empty Value comes back.
    const auto before = game.server.sent.size();
    city().checkAndOpenLeftScene();
    return game.server.sent.size() > before ? lastSent() : Value();
  }
};

TEST_F(BranchCityTest, AreasOpenInTurnAsTheMainBuildingRises) {
  const Value heroHall = json(R"({"branchCityType": 1})");
  const Value branchCity = json(R"({"branchCityType": 2})");
  // State "0" asks for type 1 from level 15 and for type 2 from 20. After "2" only the step at 20
  // is left, hence nothing at 19, and after "1" even level 30 asks for nothing.
  struct {
    const char* state;
    int level;
    Value asked;
  } const cases[] = {{"0", 14, {}}, {"0", 15, heroHall}, {"0", 19, heroHall},  {"0", 20, branchCity},
                     {"2", 19, {}}, {"1", 30, {}},       {"2", 20, branchCity}};
  for (const auto& row : cases) {
    logIn(row.state);
    EXPECT_EQ(asksAt(row.level), row.asked) << row.state << " at " << row.level;
  }
  game.data["switches"].set("hero_building", {});
  logIn("false");
  EXPECT_FALSE(asksAt(19));
  // Without hero_building the request names no type: it is an empty dictionary, unlike the empty
  // Value that stands for no request.
  EXPECT_EQ(asksAt(20), Value::dictionary());
  logIn("true");
  EXPECT_FALSE(asksAt(20));
}

TEST_F(BranchCityTest, NothingOpensWhileThePlayerIsBusy) {
  logIn("0");
  EXPECT_TRUE(asksAt(20));
  openWindow("game.sample.SampleSubView");
  EXPECT_FALSE(asksAt(20));
  game.popups.removeAll();
  // The last entry reads the present switches before the loop clears them. Each value is put back
  // before the next, so obstacles are tested one at a time.
  for (const auto& [name, busy, free] : std::vector<std::tuple<std::string, Value, Value>>{
           {"tutorial", true, {}}, {"cityEntered", false, true}, {"switches", {}, game.data["switches"]}}) {
    game.data.set(name, busy);
    EXPECT_FALSE(asksAt(20)) << name;
    game.data.set(name, free);
  }
  EXPECT_TRUE(asksAt(20));
}

TEST_F(BranchCityTest, AnOpeningIsAnnouncedAndItsBoxesAreFetched) {
  logIn("0");
  asksAt(15);
  reply("branchcity.open", {{"branchcityopen", "2"}});
  EXPECT_EQ(posted("hero_scene_opened").size(), 1u);
  asksAt(20);
  // A refusal gives no hint and leaves the scene shut, and the same level can ask again.
  refuse("branchcity.open", "E100");
  EXPECT_TRUE(game.hints.empty());
  EXPECT_FALSE(fire("on_isLeftSceneOpened")["open"].flag());
  asksAt(20);
  reply("branchcity.open", {{"branchcityopen", "1"}});
  EXPECT_EQ(posted("left_scene_opened").size(), 1u);
  EXPECT_TRUE(fire("on_isLeftSceneOpened")["open"].flag());
  EXPECT_TRUE(sent().ends_with("branchcity.enter"));
  reply("branchcity.enter", json(R"({"rewardarray": [{"id": 1}, {"id": 2}]})"));
  EXPECT_EQ(NpcController::getInstance().countBoxes(), 2u);
  EXPECT_EQ(posted("baoxiang_data_refresh").size(), 1u);

  // The switch shuts the scene even though the server has opened it, and boxes are no longer asked
  // for.
  game.data["switches"].set("subcity", false);
  EXPECT_FALSE(fire("on_isLeftSceneOpened")["open"].flag());
  const auto before = sent();
  NpcController::getInstance().getNpcRwd();
  EXPECT_EQ(sent(), before);
}

TEST_F(BranchCityTest, WithoutAHeroHallTheServerTellsHowItWas) {
  game.data["switches"].set("hero_building", {});
  logIn("false");
  // True records the scene as open without announcing it; false is the call that posts
  // left_scene_opened.
  city().handleOpenLeftScene(true);
  EXPECT_EQ(posted("left_scene_opened").size(), 0u);
  EXPECT_TRUE(city().isLeftSceneOpened());
  city().handleOpenLeftScene(false);
  EXPECT_EQ(posted("left_scene_opened").size(), 1u);
}

}  // namespace
}  // namespace kingdom
