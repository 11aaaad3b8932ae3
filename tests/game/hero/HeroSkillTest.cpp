/*
 * Checks the numbers behind hero skills: values and upgrade costs of exclusive skills, cooldowns
 * shortened by equipment, suit bonuses, and which active skills are listed. Most inputs are
 * configuration rows written by the test, while stars, levels and learnt skills come from the
 * log-in and later pushes. Skill objects hold only an id and read the current data when asked, so
 * one made before a push shows its effect.
 */
#include "game/hero/HeroSkill.h"

#include "HeroFixture.h"
#include "game/hero/heroEffects.h"

namespace kingdom {
namespace {

using HeroSkillTest = HeroTest;

TEST_F(HeroSkillTest, ExclusiveSkillsComeWithStarsAndGrowWithItems) {
  game.data.set("rows", json(R"({
    "803": {"general": "53501", "base": "5", "add": "1.5", "sign": "0", "type_value": "0", "max_lv": "3",
            "item": "1;2", "num": "5;6"},
    "804": {"general": "53501", "max_lv": "3", "item": "1;2", "num": "5"}, "805": {"general": "9"}})"));
  logIn(R"({"generallist": [{"id": 53501, "star": 2, "baseskilllist": [{"id": 803, "level": 2}]}]})");
  const HeroExclusiveSkill skill{{"803"}};
  // 803 stands in Wulf's base_skill_3, hence three stars.
  EXPECT_EQ(skill.unlockStar(), 3);
  EXPECT_FALSE(skill.isUnlocked());
  push("push.general.info", R"({"generallist": [{"id": 53501, "star": 3}]})");
  EXPECT_TRUE(skill.isUnlocked());
  // 5 + 1.5 for the one level above the first. Sign 0 gives the minus and type_value 0 the percent
  // mark; the push named no skills, so level 2 has stayed.
  EXPECT_EQ(skill.valueText(skill.level()), "-6.5%");
  EXPECT_DOUBLE_EQ(skill.value(0), 0);
  // Level 2 takes the second item and number. Level 0 and the highest level, 3, cost nothing.
  EXPECT_EQ(text(skill.cost(0)) + "," + text(skill.cost(2)) + "," + text(skill.cost(3)), ",2x6,");
  EXPECT_EQ(text(HeroExclusiveSkill{{"804"}}.cost(1)), "") << "lists that don't fit each other";

  // A skill that belongs to none of the player's heroes can't be unlocked and counts as level 1.
  const HeroExclusiveSkill foreign{{"805"}};
  EXPECT_EQ(foreign.unlockStar(), HeroExclusiveSkill::never);
  EXPECT_FALSE(foreign.isUnlocked());
  EXPECT_EQ(foreign.level(), 1);
}

TEST_F(HeroSkillTest, EquipmentMakesActiveSkillsStrongerAndReadySooner) {
  game.data.set("texts", json(R"({"gives": "+{0}", "5502544": " for {0}h", "5502545": " every {0}h"})"));
  // Piece b is worn but not among the owned ones, and must simply give nothing.
  game.data.set("wornEquipment", json(R"({"53501": {"0": "a", "5": "b"}})"));
  logIn();
  const struct {
    const char* minutes;
    int bonus;
    double seconds;
    const char* text;
  } cases[] = {{"90", 0, 5400, "+30% for 2h every 1.5h"},
               {"90", 25, 4050, "+30% for 2h every 1.1h"},
               {"90", 120, 0, "+30% for 2h every 0h"},
               {"120", 0, 7200, "+30% for 2h every 2h"}};
  for (const auto& c : cases) {
    game.data.set("rows", {{"9",
                            {{"general", "53501"},
                             {"base", "30;40"},
                             {"base_effect", "0"},
                             {"type_value", "0"},
                             {"cd_time", c.minutes},
                             {"cdtime_effect", "77"},
                             {"description1", "gives"},
                             {"description1_duration", "2"}}}});
    game.data.set("ownEquipment", {{"a", {{"effects", {{"77", c.bonus}}}}}});
    const HeroActiveSkill skill{{"9"}};
    EXPECT_DOUBLE_EQ(skill.coolDown(), c.seconds) << c.bonus;
    EXPECT_EQ(skill.effectText(), c.text);
  }
}

TEST_F(HeroSkillTest, SuitsGiveWhatTheirWornPiecesReach) {
  game.data.set("suits", json(R"({"7": {"2": {"effects": {"66": 10}}, "4": {"effects": {"66": 100}, "heroes": ["9"]},
                                        "6": {"effects": {"66": 1000}}}})"));
  // Each piece gives 1, and each step reached adds its own: 5 pieces make 5 + 10, as the step at 4
  // is for hero 9 only, and 6 make 6 + 10 + 1000.
  for (const auto& [pieces, sum] : std::map<int, double>{{1, 1}, {2, 12}, {5, 15}, {6, 1016}}) {
    Value worn = Value::dictionary();
    for (int slot = 0; slot < pieces; ++slot) worn.set(std::to_string(slot), "a");
    game.data.set("wornEquipment", {{"53501", worn}});
    game.data.set("ownEquipment", json(R"({"a": {"effects": {"66": 1}, "suit": "7"}})"));
    EXPECT_DOUBLE_EQ(heroEquipmentBonus("53501", "66"), sum) << pieces;
  }
  // Effect "0" stands for no effect.
  EXPECT_DOUBLE_EQ(heroEquipmentBonus("53501", "0"), 0);
}

TEST_F(HeroSkillTest, OfASkillAndItsUpgradeOneIsShown) {
  Value groups = game.data["groups"];
  // Skill 4 needs level 41 while Ida ends at 40, 5 belongs to a hero the game doesn't have, and 6
  // has no type; none of them is listed.
  groups.set("general_skill", json(R"({
    "1": {"type": "1", "general": "53501", "learn_lv": "60", "replace": "2"},
    "2": {"type": "1", "general": "53501"}, "3": {"type": "2", "general": "53501"},
    "4": {"type": "1", "general": "53502", "learn_lv": "41"}, "5": {"type": "1", "general": "9"},
    "6": {"type": "", "general": "53501"}, "7": {"type": "3", "general": "53502", "replace": "3"}})"));
  logIn(R"({"generallist": [{"id": 53502, "skillInfo": [{"skillId": 7}, {"skillId": 3}]}]})");
  // Ida has learnt 7 and 3, and 7, which names 3 in replace, is the one shown. Neither 1 nor 2 is
  // learnt, so 1 stands for the pair, after the learnt one.
  EXPECT_EQ(shownHeroSkills(), (std::vector<std::string>{"7", "1"}));
  push("push.general.info", R"({"generallist": [{"id": 53501, "skillInfo": [{"skillId": 2}]}]})");
  // Now 2 is learnt and 1 isn't, so 2 takes its place.
  EXPECT_EQ(shownHeroSkills(), (std::vector<std::string>{"2", "7"}));
}

}  // namespace
}  // namespace kingdom
