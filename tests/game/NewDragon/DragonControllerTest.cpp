/*
 * Checks the dragon controller without a panel. Each test calls its functions as a screen would,
 * lets time pass so that the game's answer arrives, and then reads the dragon, its skills or the
 * resulting effect again. The steps of a test build on each other: experience bought early pays
 * for the level, and that level unlocks the second skill slot.
 */
#include "game/NewDragon/DragonController.h"

#include "DragonFixture.h"

namespace kingdom {
namespace {

namespace dragons = DragonController;

class DragonControllerTest : public DragonTest {
 protected:
  DragonControllerTest() {
    Value(game.data["groups"])
        .set("dragon_skill", json(R"({
          "claw": {"quality": "1", "maxlv": "5", "base": "487;10", "base_add": "2", "init_lv": "1", "type": "1"},
          "bite": {"quality": "1", "maxlv": "5", "base": "488;5", "base_add": "1", "init_lv": "1", "type": "2"}})"))
        .set("dragon_skill_exp", json(R"({"1": {"quality": "1", "level": "2", "exp": "100"}})"));
    Value(game.data["login"]["petdragonSkillList"]).add(json(R"({"uuid": "s3", "skillId": "bite"})"));
    Value(game.data["login"]["petdragonSkillList"]).add(json(R"({"uuid": "s4", "skillId": "claw", "totalExp": 120})"));
    // The base fixture has already loaded the login data, so the two skills added above would go
    // unnoticed without loading it again.
    fire("on_init_data", game.data["login"]);
  }
  Dragon dragon(const char* uuid) {
    // The second lets the answer to the previous call arrive. Dragons are returned as copies, so
    // one fetched before the call would show the old state.
    player.tick(1);
    return dragons::getDragonInfoByUuid(uuid).value();
  }
  static double effect(int number) { return callGlobal("getDragonEffectById", Arguments::of(number)).number(); }
};

TEST_F(DragonControllerTest, ADragonIsHatchedRaisedAndTaught) {
  player.tick(60);
  dragons::dragonHatchingFinish("d2");
  EXPECT_TRUE(dragon("d2").isGrown());

  dragons::upgradeDragon("d1");
  EXPECT_EQ(dragon("d1").level, 1) << "it lacks experience";
  player.tick(15);
  // Each purchase gives 30 experience. Two make 60, the level takes 50, and 10 remain.
  for (int i = 0; i < 2; ++i) {
    dragons::addDragonExp("d1", true);
    player.tick(1);
  }
  dragons::upgradeDragon("d1");
  EXPECT_EQ(dragon("d1").level, 2);
  EXPECT_EQ(dragon("d1").exp, 10);
  // Claw is at level 2: 10 for the first level and 2 for the next.
  EXPECT_EQ(effect(487), 12);
  EXPECT_EQ(effect(488), 5) << "the second slot is unlocked";

  // "s4" is used up as food, and its experience lifts "s1" from level 2 to 3, so the effect
  // becomes 10 + 2 * 2 = 14.
  dragons::upgradeDragonSkill("s1", {"s4"});
  player.tick(1);
  EXPECT_FALSE(dragons::getDragonSkillInfoByUuid("s4"));
  EXPECT_EQ(dragons::getDragonSkillInfoByUuid("s1")->level, 3);
  EXPECT_EQ(effect(487), 14);
  dragons::replaceDragonSkill("s1", "s3", "d1");
  EXPECT_EQ(dragon("d1").skills.front(), "s3");
  EXPECT_EQ(dragons::getDragonSkillInfoByUuid("s3")->state, DragonSkillState::Using);
  EXPECT_TRUE(dragons::getDragonSkillInfoByUuid("s3")->isSpecial);
  EXPECT_EQ(dragons::getDragonSkillInfoByUuid("s1")->index, -1);
  EXPECT_EQ(effect(487), 0);
  // The new skill "s3" is a bite like "s2" in the second slot, yet the effect remains 5 and does
  // not become 10.
  EXPECT_EQ(effect(488), 5);
}

TEST_F(DragonControllerTest, ADragonComesBackFromATripWithWhatItFound) {
  game.data.set("dragonFinds", json(R"({"1": [{"type": 7, "value": {"id": "501", "num": 2}}]})"));
  // The trip asks for an intimacy of 40, and the dragon has 50.
  EXPECT_TRUE(dragons::overExploreIntimacyLimit(0, 1));
  // The trip's 3600 seconds are given in hours.
  EXPECT_EQ(dragons::getExploreCDByType(1), 1);
  dragons::sendDragonToExplore("d1", 1);
  EXPECT_EQ(dragon("d1").exploreState, DragonExploreState::Exploring);
  player.tick(3600);
  // The state moves on when the dragon's data is asked for again after the trip's time is up.
  dragons::updateDragonInfoByUuid("d1");
  EXPECT_EQ(dragon("d1").exploreState, DragonExploreState::Rewarding);
  EXPECT_TRUE(dragons::getExploreRewardTipsFlag(0));
  dragons::getExploreReward("d1", false);
  EXPECT_EQ(dragon("d1").exploreState, DragonExploreState::Resting);
  EXPECT_EQ(game.data["items"]["501"]["count"], 2);
}

}  // namespace
}  // namespace kingdom
