/*
 * Checks the rules a Hero works out from the game tables and from what the server tells: level
 * caps and breakthroughs, stars and their skills, and the details of a capture. Each hero is built
 * from its table row and then changed by update or setStar, without any screen.
 */
#include "game/hero/Hero.h"

#include "HeroFixture.h"
#include "game/hero/heroLevels.h"

namespace kingdom {
namespace {

TEST_F(HeroTest, BreaksThroughLevelByLevel) {
  // Caps lie at 10, 20, 30 and finally 60. Level 15 implies that 10 was passed even if the server
  // doesn't list it, while exactly 10 doesn't. A listed breakthrough counts beyond the level: at
  // 12 with "10;20" done, the cap is already 30.
  const struct {
    int level;
    const char* done;
    int last, cap;
    const char* cost;
  } cases[] = {
      {15, "", 10, 20, "71x2"},      {10, "", 0, 10, "71x1"},      {35, "", 30, 60, ""},  // beyond all of them
      {12, "10;20", 20, 30, "71x3"}, {30, "10;20;30", 30, 60, ""},
  };
  Hero hero(game.data["groups"]["general_base"]["53501"]);
  for (const auto& c : cases) {
    hero.update({{"level", c.level}, {"breach", c.done}});
    EXPECT_EQ(hero.lastBreakthrough(), c.last) << c.level;
    EXPECT_EQ(hero.levelCap(), c.cap) << c.level;
    EXPECT_EQ(text(hero.breakthroughCost()), c.cost) << c.level;
  }
  hero.update({{"level", 5}, {"breach", ""}});
  // The switches are read at each call, so the same hero loses its lower caps without an update.
  game.data.set("switches", Value::dictionary());
  EXPECT_EQ(hero.levelCap(), 60);
  EXPECT_EQ(text(hero.breakthroughCost()), "");
}

TEST_F(HeroTest, NoLevelThatTheServerTellsIsTooHighToGoOnFrom) {
  Hero hero(game.data["groups"]["general_base"]["53501"]);
  // Adding 1 to this level would overflow, so the next level can't simply be looked up at level +
  // 1.
  hero.update({{"level", INT64_MAX}});
  EXPECT_DOUBLE_EQ(experienceForNextLevel(hero), 1000);
}

TEST_F(HeroTest, StarsCostItemsAndBringSkills) {
  Hero hero(game.data["groups"]["general_base"]["53501"]);
  for (const auto& [star, cost] :
       std::map<int, const char*>{{0, "72x5"}, {1, "72x5"}, {2, "72x10"}, {3, ""}, {5, ""}}) {
    // Stars 0 and 1 cost the same, and from the highest star, 3, on there is no cost, even for a 5
    // that is out of range.
    hero.setStar(star);
    EXPECT_EQ(text(hero.nextStarCost()), cost) << star;
  }
  EXPECT_EQ(hero.exclusiveSkills(), (std::vector<std::string>{"801", "802", "803"}));
  EXPECT_EQ(hero.skillsOfStar(3), std::vector<std::string>{"803"});
  EXPECT_EQ(Hero(game.data["groups"]["general_base"]["53502"]).maxStar(), 1);
}

TEST_F(HeroTest, KeepsOfACaptureWhatIsNotToldAgain) {
  Hero hero(game.data["groups"]["general_base"]["53501"]);
  hero.update(json(R"({"robtime": 1500, "predatoruid": "9", "ownername": "Bo", "alliancename": "NOR", "pointid": 44,
                       "refinepropertylist": [{"index": 1, "id": 5, "value": 2, "maxvalue": 8, "lock": 1},
                                              {"index": 2, "id": 6, "lock": 0}]})"));
  EXPECT_TRUE(hero.attributes[0].isLocked);
  EXPECT_FALSE(hero.attributes[1].isLocked);
  // An update without the capture keeps it, but one without the property list empties the
  // attributes. The time was told in milliseconds, hence 1.5 seconds.
  hero.update(json(R"({"ownername": "Cy"})"));
  EXPECT_DOUBLE_EQ(hero.capturedAt, 1.5);
  EXPECT_EQ(hero.captorName, "Bo") << "without an id the name is nobody's";
  EXPECT_EQ(hero.captorAlliance, "NOR");
  EXPECT_EQ(hero.tile, 44);
  EXPECT_TRUE(hero.attributes.empty());
}

}  // namespace
}  // namespace kingdom
