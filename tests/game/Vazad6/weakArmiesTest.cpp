/*
 * Checks the plain arithmetic behind weak soldiers on small lists of armies, without a game around
 * it. weaken() and takeFromHome() change both the armies and the weak ones they are given and
 * return the power that is lost. Hunger decides when a round is due, and WeakArmy keeps its own
 * numbers in range.
 */
#include "game/Vazad6/weakArmies.h"

#include <gtest/gtest.h>

namespace kingdom {
namespace {

TEST(WeakArmiesTest, ARoundWeakensAsManyAsThereIsRoomForAndTheRestDie) {
  const struct {
    std::int64_t free, march, capacity;
    double perThousand;
    std::int64_t freeLeft, weak, outside, lost;
  } cases[] = {
      {100, 0, 4, 100, 90, 4, 0, 25},  // 6 die; 10 × 2.5
      {3, 50, 4, 180, 0, 3, 1, 7},     // nobody dies on a march
      {100, 0, 0, 100, 100, 0, 0, 0},  // no room, no harm
      {101, 0, 99, 50, 95, 6, 0, 15},  // 5.05 are 6
      {1, 0, 99, 50, 0, 1, 0, 2},
  };
  for (const auto& c : cases) {
    std::vector<Army> armies{{.id = "1", .free = c.free, .march = c.march, .power = 2.5}};
    WeakArmies weak;
    EXPECT_EQ(weaken(armies, weak, c.capacity, c.perThousand), c.lost) << c.free;
    EXPECT_EQ(armies[0].free, c.freeLeft) << c.free;
    EXPECT_EQ(weak["1"].weakNum, c.weak) << c.free;
    EXPECT_EQ(weak["1"].weakNumOutside, c.outside) << c.free;
  }
}

TEST(WeakArmiesTest, TheSmallestArmyTakesTheRoomAndIdsDecideAmongEquals) {
  std::vector<Army> armies{{.id = "1", .free = 200}, {.id = "3", .free = 100}, {.id = "2", .free = 100}};
  WeakArmies weak;
  // There is room for 15. Armies 2 and 3 are equally small, so 2 takes its full 10 and 3 gets the
  // 5 that remain.
  weaken(armies, weak, 15, 100);
  EXPECT_EQ(weak["2"].weakNum, 10);
  EXPECT_EQ(weak["3"].weakNum, 5);
  EXPECT_FALSE(weak.contains("1")) << "the building was full";
}

TEST(WeakArmiesTest, WhoWeakenedOnAMarchIsTakenFromThoseAtHome) {
  std::vector<Army> armies{{.id = "1", .free = 20, .power = 2}};
  WeakArmies weak{{"1", {.id = "1", .weakNum = 1, .weakNumOutside = 8}}};
  // All 8 leave home and cost 8 × 2 = 16. Five fill the room from 1 to 6, and the other three die.
  // The second call finds nobody outside and changes nothing.
  EXPECT_EQ(takeFromHome(armies, weak, 6), 16);
  EXPECT_EQ(armies[0].free, 12);
  EXPECT_EQ(weak["1"].weakNum, 6);
  EXPECT_EQ(weak["1"].weakNumOutside, 0);
  EXPECT_EQ(takeFromHome(armies, weak, 6), 0);
}

TEST(WeakArmiesTest, HungerStandsStillWhileThereIsFoodAndCarriesOver) {
  Hunger hunger{.seconds = 2500, .lastTick = 100};
  // Each call uses up one period at most and keeps the rest: 2500 leaves 1500, then 1501 leaves
  // 501, then 502 is too little. pause() moves lastTick without adding time, so the last call adds
  // only 100.
  EXPECT_TRUE(hunger.grow(100, 1000));
  EXPECT_TRUE(hunger.grow(101, 1000));
  EXPECT_FALSE(hunger.grow(102, 1000));
  hunger.pause(5000);
  EXPECT_FALSE(hunger.grow(5100, 1000));
  EXPECT_EQ(hunger.seconds, 602);
}

TEST(WeakArmiesTest, NoMoreAreChosenThanWait) {
  WeakArmy army{.weakNum = 9};
  army.choose(20);
  EXPECT_EQ(army.prepareToCure, 9);
  // Fewer who wait pull the choice down with them.
  army.setWeak(4);
  EXPECT_EQ(army.prepareToCure, 4);
  army.setWeak(-3);
  EXPECT_EQ(army.weakNum, 0);
}

}  // namespace
}  // namespace kingdom
