/*
 * Feeds log-in and push data to the manager and reads back heroes, active skills, prisoners, free
 * refinings and purchases. The configuration decides which heroes exist, and the server only fills
 * them in. What a push leaves out is treated differently from field to field: some values stay,
 * others fall back to their default, and the tests pin down which. Server times come in
 * milliseconds and are kept in seconds.
 */
#include "game/hero/HeroManager.h"

#include "HeroFixture.h"

namespace kingdom {
namespace {

using HeroManagerTest = HeroTest;

TEST_F(HeroManagerTest, HeroesOfTheGameGetWhatTheServerTells) {
  EXPECT_EQ(heroes().hero("53501"), nullptr) << "before the log-in";
  logIn(R"({"generallist": [
    {"id": 99, "level": 3},
    {"id": 53501, "level": 12, "exp": 40, "state": 2, "talentpoint": 3, "star": 2, "relivetime": 5000, "killtime": 0,
     "buildinguuid": "b1", "talent": [{"id": 7, "level": 2}], "baseskilllist": [{"id": 801, "level": 4}],
     "buff": [{"effectid": 66, "effectvalue": 1.5, "endtime": 9000}]}]})");
  const HeroRef hero = heroes().hero("53501");
  EXPECT_TRUE(hero->isOwned);
  EXPECT_EQ(hero->level, 12);
  EXPECT_EQ(hero->state, HeroState::Garrison);
  EXPECT_EQ(hero->star(), 2);
  EXPECT_EQ(hero->skillLevel("801"), 4);
  EXPECT_DOUBLE_EQ(hero->revivedAt, 5);
  EXPECT_EQ(hero->talents.at("7"), 2);
  EXPECT_FALSE(heroes().hero("53502")->isOwned);
  EXPECT_EQ(heroes().heroes().size(), 3u);

  // The reference from before the push sees the new level, so the hero is updated in place and not
  // replaced. Talents, building and star are missing here and are reset, the star to base_star; an
  // empty buff list, however, leaves the old effects.
  push("push.general.info", R"({"generallist": [{"id": 53501, "level": 13, "state": 1, "buff": []}]})");
  EXPECT_EQ(hero->level, 13) << "who shows a hero sees the news";
  EXPECT_EQ(hero->effects.size(), 1u) << "stay until others come";
  EXPECT_TRUE(hero->talents.empty());
  EXPECT_EQ(hero->building, "");
  EXPECT_EQ(hero->star(), 1) << "the first";

  fire("purge_controller");
  EXPECT_TRUE(heroes().heroes().empty());
}

TEST_F(HeroManagerTest, LearntSkillsStayAndTimesInAFarFutureMeanNever) {
  // 3000000000 seconds is still taken as it is, one second later reads as 0. The entry without an
  // id is skipped.
  logIn(R"({"generallist": [{"id": 53501, "skillInfo": [
    {"skillId": 1, "state": 1, "endTime": 3000000000000, "actTime": 3000000001000}, {"skillId": ""}]}]})");
  // Names skill 2 only, and skill 1 must survive it.
  push("push.general.info", R"({"generallist": [{"id": 53501, "skillInfo": [{"skillId": 2, "endTime": 1500}]}]})");
  EXPECT_EQ(heroes().activeSkill(""), nullptr);
  EXPECT_DOUBLE_EQ(heroes().activeSkill("1")->coolUntil, 3000000000);
  EXPECT_DOUBLE_EQ(heroes().activeSkill("1")->activeUntil, 0);
  EXPECT_EQ(heroes().activeSkill("2")->heroId, "53501");
  EXPECT_DOUBLE_EQ(heroes().activeSkill("2")->coolUntil, 1.5);
}

TEST_F(HeroManagerTest, PrisonersComeAndGo) {
  logIn(R"({"prisonlist": [{"owneruid": 1001, "generalid": 53501, "ownername": "Bo", "killtime": 9000,
                            "oplist": [{"type": 2, "time": 7000}]}]})");
  // The key joins the owner's 1001 and the hero's 53501.
  const Prisoner* prisoner = heroes().prisoner("100153501");
  ASSERT_TRUE(prisoner);
  EXPECT_EQ(prisoner->ownerName, "Bo");
  EXPECT_DOUBLE_EQ(prisoner->insultedUntil.at(HeroInsult::Enslave), 7);
  // No list means no news about prisoners, whereas the empty list below means that nobody is held.
  push("push.general.prison", "{}");
  EXPECT_EQ(heroes().prisoners().size(), 1u);
  push("push.general.prison", R"({"prisonlist": []})");
  EXPECT_TRUE(heroes().prisoners().empty());
  EXPECT_EQ(posted("hero_prisoner_info_refresh").size(), 2u);
}

TEST_F(HeroManagerTest, FreeRefiningsComeBackEachDay) {
  logIn(
      R"({"dataConfig": {"general_random_effect": {"k4": 10, "k7": "30|60|90"}}, "mixedInfo": {"generalRefineCount": 3}})");
  // k4 allows 10 a day and 3 are used up.
  EXPECT_EQ(heroes().freeRefines(), 7);
  EXPECT_EQ(heroes().refineGrades(), "30|60|90");
  heroes().setFreeRefines(-1);
  EXPECT_EQ(heroes().freeRefines(), 0);
  // A whole day crosses the daily reset whatever the hour.
  engine.run(86400);
  EXPECT_EQ(heroes().freeRefines(), 10);
  heroes().setFreeRefines(9);
  EXPECT_EQ(heroes().freeRefines(), 9);
}

TEST_F(HeroManagerTest, BoughtFragmentsAreReplacedAsAWhole) {
  logIn(
      R"({"generalBuyList": [{"generalId": 53501, "buyCountType2": 5}], "dataConfig": {"general_buy": {"k1": "1"}}})");
  // buyCountType2 fills the second of four counters, which start from 0.
  EXPECT_EQ(heroes().hero("53501")->bought, (std::array<std::int64_t, 4>{0, 5, 0, 0}));
  EXPECT_TRUE(heroes().isSaleLimited("k1"));
  // A hero missing from the new list loses the old count.
  push("push.general.info", R"({"generalBuyList": []})");
  EXPECT_EQ(heroes().hero("53501")->bought[1], 0);
}

}  // namespace
}  // namespace kingdom
