/*
 * Tests the rules for the new armies and their building: switches, upkeep, training, unlocking and
 * skill levels. They are free functions that work on game.data, and some are reached through
 * events that return their answer. The skills are kept by the manager itself until
 * purge_controller. Tests change the data between calls and expect the next answer to follow.
 */
#include "game/Vazad6/Vazad6Manager.h"

#include "GameFixture.h"
#include "game/Vazad6/strengthening.h"

namespace kingdom {
namespace {

using namespace Vazad6Manager;

class Vazad6ManagerTest : public GameTest {
 protected:
  Vazad6ManagerTest() {
    // new_arms marks armies 1 and 2 as new; army 3 lacks it and is there to be left out.
    game.data = json(R"({
      "switches": {"p6_all": true, "p6_arms": true},
      "rows": {"1": {"new_arms": "1"}, "2": {"new_arms": "1"}, "3": {}},
      "armies": {
        "1": {"free": 6, "march": 4, "upkeep": 2, "armType": 3, "time": 60, "fine_iron": 250, "science": "710;4"},
        "2": {"free": 5, "upkeep": 3, "armType": 8},
        "3": {"free": 900, "upkeep": 9, "armType": 3, "time": 60}
      },
      "buildings": {
        "410000001": {"para2": "20"},
        "439000001": {"uuid": "camp", "level": 7, "para2": "450", "para3": "30", "starNum": 5},
        "441000001": {"para1": "15"}
      },
      "items": {"211508": {"count": 1000}}
    })");
  }
  // A question without data still carries a dictionary and not a null value.
  Value ask(const char* event, Value data = Value::dictionary()) { return fire(event, std::move(data)); }
};

TEST_F(Vazad6ManagerTest, TheGameAsksForSwitchesAndUpkeep) {
  EXPECT_EQ(ask("Vazad6IsFunOpenByKey", {{"funKey", "p6_arms"}})["funOn"].text(), "true");
  game.data.set("effects", {{"64", 10}, {"2024", 15}});
  // (6 + 4) * 2 + 5 * 3 = 35; less 10 + 15 percent this is 26.25, rounded up to 27. Army 3 does
  // not count.
  EXPECT_EQ(ask("Vazad6GetNewArmsTotalUpkeep")["totalUpkeep"].text(), "27");
  // 120 percent off has to end at 0 and not in a negative upkeep.
  game.data.set("effects", {{"64", 60}, {"2024", 60}});
  EXPECT_EQ(ask("Vazad6GetNewArmsTotalUpkeep")["totalUpkeep"].text(), "0");
  // p6_all is missing now, and without it p6_arms counts as off.
  game.data.set("switches", {{"p6_arms", true}});
  EXPECT_EQ(ask("Vazad6IsFunOpenByKey", {{"funKey", "p6_arms"}})["funOn"].text(), "false");
}

TEST_F(Vazad6ManagerTest, TrainingDependsOnBuildingsAndEffects) {
  game.data.set("effects", {{"2017", 50}, {"66", 10}, {"301", 5}, {"2021", 7}, {"2037", 3}, {"167", 15}});
  const Army army = *findArmy("1");
  // 450 come from the building's para2 and 50 from effect 2017.
  EXPECT_EQ(getTrainMax(439000001, army), 500);
  EXPECT_EQ(getTrainMax(439000001, *findArmy("3")), 450) << "the bonus is for the new army";
  // 60 * 100 = 6000 seconds. Divided by 1.25 and by 1.5 they give 3200, which fits effects of 10 +
  // 5 + 7 + 3 percent and buildings that add 30 + 20 percent.
  EXPECT_EQ(getTrainTime(army, 100, "camp"), 3200);
  EXPECT_EQ(getTrainResEffect("camp"), 0.15);
  // Fine iron is reckoned at 250 for 100 soldiers, so 1000 last for 400, and 399 need 997.5,
  // rounded up to 998. With 2000 the iron would do for 800, and the training limit of 500 decides.
  EXPECT_EQ(getDefaultTrainNum(439000001, army), 400);
  EXPECT_EQ(getTrainItem(army, 399), 998);
  game.data.set("items", json(R"({"211508": {"count": 2000}})"));
  EXPECT_EQ(getDefaultTrainNum(439000001, army), 500);
  EXPECT_EQ(getDefaultTrainNum(439000001, *findArmy("2")), 450) << "it takes no fine iron";
  EXPECT_EQ(getTrainScienceInfo(army)->level, 4);
  EXPECT_FALSE(getTrainScienceInfo(*findArmy("2")));
}

TEST_F(Vazad6ManagerTest, ABuildingWithAllStarsHasToBeUnlocked) {
  // A usable building has five stars in each case. Without an unlock type they are enough; with
  // one it must also be unlocked, and that is asked for if a value is given too.
  const struct {
    int stars;
    const char* type;
    const char* value;
    bool isUnlocked;
    bool needsUnlock;
    bool isUsable;
  } cases[] = {
      {4, "1", "30", false, false, false}, {5, "", "", false, false, true},   {5, "1", "", false, false, false},
      {5, "1", "30", false, true, false},  {5, "1", "30", true, false, true},
  };
  for (const auto& c : cases) {
    // The copied Value still refers to the building inside game.data, so the changes arrive there.
    Value(game.data["buildings"]["439000001"])
        .set("starNum", c.stars)
        .set("gloryUnlockType", c.type)
        .set("gloryUnlockValue", c.value)
        .set("gloryUnlock", c.isUnlocked);
    EXPECT_EQ(ask("isGloryNeedUnlock", {{"uuid", "camp"}})["isNeedUnlock"].flag(), c.needsUnlock) << c.type << c.stars;
    EXPECT_EQ(isNewArmyBuildUnlock(), c.isUsable) << c.type << c.stars;
  }
  game.data.set("buildings", {});
  EXPECT_FALSE(isNewArmyBuildUnlock());
  EXPECT_EQ(ask("isGloryNeedUnlock", {{"uuid", "camp"}})["isNeedUnlock"].text(), "false");
}

TEST_F(Vazad6ManagerTest, SkillsAreStrengthenedAsFarAsTheBuildingAllows) {
  fire("on_init_data", json(R"({"dataConfig": {"p6_arms": {"k1": "211600", "k2": "10", "k7": "20"}}})"));
  EXPECT_EQ(getStrenMaxLevel(), 15);
  // 15 is as far as the building allows at present, and 20, sent as k7, is the top for good.
  EXPECT_EQ(getStrenType(14), StrenType::normal);
  EXPECT_EQ(getStrenType(15), StrenType::tempMax);
  EXPECT_EQ(getStrenType(20), StrenType::TopMax);

  RefreshArmyData(json(R"([{"skillId": "6100100", "level": 0, "armyId": 1}, {"skillId": "6100200", "level": 9},
                           {"skillId": "6100300", "level": 20}, {"skillId": "6100400", "level": 21}])"),
                  3);
  EXPECT_EQ(armyData().size(), 3u) << "no level is above the top";
  EXPECT_EQ(armyData().at("6100100").nowSkillId, "");
  const ArmySkill& skill = armyData().at("6100200");
  // An id is the skill's base plus its level, 6100200 + 9 = 6100209, with its neighbours one below
  // and one above. Level 0 has no present id, and level 20 has no next one.
  EXPECT_EQ(skill.preSkillId + " " + skill.nowSkillId + " " + skill.nextSkillId, "6100208 6100209 6100210");
  EXPECT_EQ(armyData().at("6100300").nextSkillId, "");
  EXPECT_TRUE(checkIsHaveArmy("1"));

  // A single skill may come as a dictionary instead of a list; the second argument is the new
  // count for today.
  RefreshArmyData(json(R"({"skillId": "6100100", "level": 2})"), 4);
  EXPECT_EQ(armyData().at("6100100").nowSkillId, "6100102");
  EXPECT_EQ(armyData().at("6100100").preSkillId, "");
  EXPECT_EQ(getTodayStrenCount(), 4);
  fire("purge_controller");
  EXPECT_TRUE(armyData().empty()) << "another player may log in";
}

}  // namespace
}  // namespace kingdom
