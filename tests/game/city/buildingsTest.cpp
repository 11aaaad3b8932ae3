/*
 * Checks how buildings are looked up in the game's data and how a star step runs through the build
 * queues. The tests share one small city of three buildings and two queues, and they follow gold,
 * queue and building state from the start of a step to its end.
 */
#include "game/city/buildings.h"

#include "GameFixture.h"
#include "game/city/buildQueues.h"

namespace kingdom {
namespace {

// The type is the key without its last three digits, here 419000.
constexpr std::int64_t wall = 419000001;

class BuildingsTest : public GameTest {
 protected:
  BuildingsTest() {
    game.data = json(R"({"player": {"gold": 500}, "texts": {"102": "Wall"},
      "buildings": {
        "412000001": {"level": 3, "starNum": 1},
        "412000002": {"level": 7},
        "419000001": {"name": "102", "level": 12, "starNum": 2, "starRate": 90, "para": ["500", "8"], "time_need": 60}},
      "buildQueues": {"1101": {}, "1102": {"endTime": 1}},
      "buildingRules": {"building_base_k8": 100, "building_base_k9": 20}})");
  }
};

TEST_F(BuildingsTest, AreReadFromTheGame) {
  const auto building = findBuilding(wall);
  ASSERT_TRUE(building);
  EXPECT_EQ(building->type, 419000);
  EXPECT_EQ(building->name, "Wall");
  EXPECT_EQ(building->values, (std::vector<std::string>{"500", "8"}));
  EXPECT_EQ(building->field("time_need"), "60");
  EXPECT_FALSE(findBuilding(1));

  EXPECT_EQ(cityBuildings().size(), 3u);
  EXPECT_EQ(cityBuildings().back().key, wall);
  // The level decides here, 7 against 3, while buildingForStars() below picks the other building,
  // which has a star.
  EXPECT_EQ(highestBuilding(412000), 412000002);
  EXPECT_EQ(buildingForStars(412000, 2), 412000001);
  EXPECT_TRUE(hasBuilding(412000, 7));
  EXPECT_FALSE(hasBuilding(412000, 8));
  EXPECT_EQ(countBuildings(412000, 1), 1);
}

TEST_F(BuildingsTest, AStarStepTakesAQueueForItsTime) {
  EXPECT_FALSE(firstBusyBuildQueue());
  ASSERT_TRUE(startStarStep(wall, StarStep::Queued, 0));
  const auto queue = firstBusyBuildQueue();
  ASSERT_TRUE(queue);
  EXPECT_EQ(queue->building, wall);
  EXPECT_EQ(findBuilding(wall)->state, BuildingState::Upgraded);
  EXPECT_FALSE(startStarStep(412000001, StarStep::Queued, 0)) << "the rent of the second queue has run out";
  // Renting takes 40 of the 500 gold. The queue is then free for work of 200 seconds but not of
  // 201, as the rent must cover the whole job.
  rentQueue(*findQueue(BUILD_QUEUE_2ND), 200, Rent::Anew);
  EXPECT_EQ(game.data["player"]["gold"], 460);
  EXPECT_EQ(freeBuildQueue(200)->id, BUILD_QUEUE_2ND);
  EXPECT_FALSE(freeBuildQueue(201));

  // The step needs 60 seconds, so after 61 the queue is free again and the stars go from 2 to 3.
  engine.run(61);
  EXPECT_FALSE(firstBusyBuildQueue());
  EXPECT_EQ(findBuilding(wall)->stars, 3);
  EXPECT_EQ(posted("msg_update_create_building"), Value::list({wall}));
}

TEST_F(BuildingsTest, GoldEndsAStarStepAtOnce) {
  ASSERT_TRUE(startStarStep(wall, StarStep::Queued, 0));
  // 501 is more than the 500 gold there is, so nothing may be paid. The next two calls take 100
  // and 400 and leave exactly 0.
  EXPECT_FALSE(finishBuildingNow(wall, 501));
  EXPECT_TRUE(finishBuildingNow(wall, 100));
  EXPECT_TRUE(startStarStep(wall, StarStep::Instant, 400));
  EXPECT_EQ(findBuilding(wall)->starRate, 10);
  EXPECT_EQ(game.data["player"]["gold"], 0);
}

}  // namespace
}  // namespace kingdom
