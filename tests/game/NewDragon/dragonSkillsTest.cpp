/*
 * Tests the rules behind the skill screen: how much may be fed to a skill, which idle skills serve
 * as food or can be learnt, and when a loss needs a warning. A SkillMeal is told first what the
 * skill has and needs, then takes choices until their sum passes the need.
 */
#include "game/NewDragon/dragonSkills.h"

#include "DragonFixture.h"

namespace kingdom {
namespace {

DragonSkill food(const char* uuid, std::int64_t totalExp) { return {.uuid = uuid, .totalExp = totalExp}; }

TEST(SkillMealTest, OneChoiceMayPassTheNeed) {
  SkillMeal meal(1);
  meal.serve(90, 100);
  EXPECT_TRUE(meal.add(food("a", 5)));
  EXPECT_TRUE(meal.add(food("b", 20)));
  // 90 + 5 + 20 = 115 has passed 100, so nothing more goes in. Without "b" the sum is 95 and "c"
  // fits again.
  EXPECT_FALSE(meal.add(food("c", 30)));
  EXPECT_EQ(meal.total(), 115);
  meal.remove("b");
  EXPECT_EQ(meal.total(), 95);
  EXPECT_TRUE(meal.add(food("c", 30)));
  // The choices stay when another skill is served: 0 + 5 + 30 leaves room for "b". Adding it twice
  // succeeds but lists it once.
  meal.serve(0, 1000);
  EXPECT_TRUE(meal.add(food("b", 20))) << "another skill needs more";
  EXPECT_TRUE(meal.add(food("b", 20)));
  EXPECT_EQ(meal.uuids(), (std::vector<std::string>{"a", "c", "b"}));
}

TEST(SkillMealTest, AFullSkillStillTakesOne) {
  SkillMeal meal(0.5);
  meal.serve(5, 1);
  EXPECT_TRUE(meal.add(food("a", 300)));
  // The factor 0.5 halves the food: 5 + 300 * 0.5 = 155.
  EXPECT_EQ(meal.total(), 155);
  EXPECT_FALSE(meal.add(food("b", 1)));
}

class DragonSkillsTest : public DragonTest {
 protected:
  DragonSkillsTest() {
    Value(game.data["groups"]).set("dragon_skill", json(R"({
      "7": {"name": "Claw", "quality": "2", "skill_learn_object": "all"},
      "10": {"name": "Bite", "quality": "2", "skill_learn_object": "ice|fire"},
      "8": {"name": "Hide", "quality": "4", "skill_learn_object": "all"},
      "9": {"name": "Chill", "quality": "3", "skill_learn_object": "ice", "born_dragon": "ice"}
    })"));
    Value(game.data["login"]).set("petdragonSkillList", json(R"([
      {"uuid": "s1", "skillId": "7", "level": 1, "ownerId": "fire", "index": 0},
      {"uuid": "s2", "skillId": "8", "level": 1, "ownerId": "fire", "index": 1},
      {"uuid": "claw2", "skillId": "7", "level": 2}, {"uuid": "claw1", "skillId": "7", "level": 1},
      {"uuid": "hide", "skillId": "8", "level": 1}, {"uuid": "chill", "skillId": "9", "level": 1},
      {"uuid": "bite", "skillId": "10", "level": 1}, {"uuid": "claw2b", "skillId": "7", "level": 2}
    ])"));
  }
  static std::string uuids(const std::vector<DragonSkill>& skills) {
    std::string all;
    for (const auto& skill : skills) all += skill.uuid + " ";
    return all;
  }
};

TEST_F(DragonSkillsTest, IdleSkillsAreFoodOrLearnt) {
  const auto owned = DragonController::getDragonSkills();
  const auto dragon = *DragonController::getDragonInfoByUuid("d1");
  // Lower quality comes first, then the skill id as a number, 7 before 10, then the level. Chill,
  // which has a born_dragon, is no food.
  EXPECT_EQ(uuids(skillsToFeed(owned, "s1")), "claw1 claw2 claw2b bite hide ");
  // The slot's own claw may give way to another claw. Chill can be learnt by ice dragons alone.
  EXPECT_EQ(uuids(skillsToLearn(owned, dragon, owned[0])), "claw2 claw1 bite claw2b ") << "it wears another hide";
  EXPECT_EQ(uuids(skillsToLearn(owned, dragon, owned[1])), "hide bite ");
}

TEST_F(DragonSkillsTest, OnlyWhoLosesAllBestCopiesIsWarned) {
  const auto food = skillsToFeed(DragonController::getDragonSkills(), "s1");
  using Titles = std::vector<std::string>;
  // Claw2b still has level 2, so feeding claw2 loses nothing. In the next case both copies go.
  EXPECT_EQ(bestSkillsLost(food, {"claw1", "claw2"}), Titles{});
  EXPECT_EQ(bestSkillsLost(food, {"claw2b", "claw2", "bite"}), (Titles{"Bite Lv.1", "Claw Lv.2"}));
}

}  // namespace
}  // namespace kingdom
