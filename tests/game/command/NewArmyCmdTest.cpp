/*
 * Trains soldiers, cures weakened ones and unlocks buildings through their commands, and follows
 * each answer into the data and the news. The soldiers and buildings live in game.data, while the
 * weakened ones are kept by Vazad6Manager, which is filled by an event and not by the tree.
 * Requests are answered by name and in the order they were sent, so a test has to send before it
 * replies.
 */
#include "game/command/NewArmyCmd.h"

#include "GameFixture.h"
#include "game/Vazad6/weakSoldiers.h"

namespace kingdom {
namespace {

class NewArmyCmdTest : public GameTest {
 protected:
  NewArmyCmdTest() {
    game.data = json(R"({
      "armies": {"1": {"free": 100}},
      "buildings": {"439000001": {"uuid": "camp"}},
      "player": {"gold": 50, "resourceInfo": {"lFood": 900}}
    })");
    // The 9 weakened soldiers come with this event, and the cures below draw on them. It is fired
    // after the tree is in place.
    fire("on_init_data", json(R"({"weakling": [{"id": "1", "weakness": 9}]})"));
  }
};

TEST_F(NewArmyCmdTest, TrainingBeginsWithWhatItHasCost) {
  make<TrainSoldierCmd>("1", 20, true)->send();
  EXPECT_EQ(lastSent(), json(R"({"id": "1", "num": 20, "gold": true})"));
  // The answer holds what is left, not what was spent: gold goes from 50 to 30 and food from 900
  // to 700.
  reply("army.add", json(R"({"gold": 30, "lFood": 700, "queue": {"qid": "17", "finishTime": 99}})"));
  EXPECT_EQ(game.data["player"]["gold"].integer(), 30);
  EXPECT_EQ(game.data["player"]["resourceInfo"].getProperty("lFood").integer(), 700);
  EXPECT_EQ(game.data["buildQueues"]["17"]["finishTime"].integer(), 99);
  // The answer says nothing of the 20. They come from the command itself, which must remember its
  // number until it is answered.
  EXPECT_EQ(game.data["armies"]["1"]["train"].integer(), 20);
  EXPECT_EQ(asked("ArmyInfo", "setFinishiTime")[0]["train"], "20");
  EXPECT_EQ(posted("glory.train.success").size(), 1u);
}

TEST_F(NewArmyCmdTest, ARefusalChangesNothingAndFreesWhoWaits) {
  game.data.set("silentErrors", {{"E1", true}});
  int ended = 0;
  const auto send = [&](const Ref<LuaCommandBase>& command) {
    // Whoever started the command waits for this callback, so it has to run after a refusal too,
    // even one with an empty code.
    command->ended = [&] { ++ended; };
    command->send();
  };
  send(make<TrainSoldierCmd>("1", 20, false));
  refuse("army.add", "E1");
  EXPECT_TRUE(game.hints.empty()) << "the game keeps this code to itself";
  send(make<Vazad6CureWeaknessCmd>("1;9", CURE_WITH_NONE));
  refuse("weakness.heal", "E1");
  // E1 is on the silent list, yet the cure shows it. Training respects the list and the cure does
  // not, so the one hint here comes from the cure.
  EXPECT_EQ(game.hints, std::vector<std::string>{"E1"});
  send(make<Vazad6CureWeaknessCmd>("1;9", CURE_WITH_NONE));
  refuse("weakness.heal", "");
  EXPECT_EQ(ended, 3);
  EXPECT_EQ(posted("glory.train.success").size() + posted("vazad6.close.cure").size(), 0u);
  EXPECT_EQ(Vazad6Manager::getTotalCure(), 0);
}

TEST_F(NewArmyCmdTest, ACureTakesSoldiersInAndGivesThemBack) {
  make<Vazad6CureWeaknessCmd>("1;6", CURE_WITH_RES_GOLD)->send();
  EXPECT_EQ(lastSent(), json(R"({"armys": "1;6", "type": 2})"));
  reply("weakness.heal");
  EXPECT_EQ(Vazad6Manager::getTotalCure(), 6);
  EXPECT_EQ(posted("armyNumChange").size() + posted("vazad6.close.cure").size(), 2u);
  // The end of a cure is a second request, set off by this event and carrying the uuid of the
  // building. The soldiers come back with its answer: 100 and the 6 cured make 106.
  fire("Vazad6CureComplete", {{"uuid", "hut"}});
  EXPECT_EQ(lastSent(), json(R"({"uuid": "hut"})"));
  reply("weakness.cureComplete", json(R"({"army": [{"id": "1", "free": 106}]})"));
  EXPECT_EQ(game.data["armies"]["1"]["free"].integer(), 106);
  // 9 weakened less the 6 that were cured leaves 3.
  EXPECT_EQ(Vazad6Manager::countInCureBuilding(), 3);
}

TEST_F(NewArmyCmdTest, EachBuildingHearsItsOwnAnswer) {
  make<Vazad6UnlockInfoCmd>("camp", 3)->send();
  make<Vazad6UnlockInfoCmd>("hut", 3)->send();
  // The answers carry no uuid. Each command adds its own before posting, so the 12 belongs to camp
  // and the 5 to hut.
  reply("buildingUnlock.info", {{"count", 12}});
  reply("buildingUnlock.info", {{"count", 5}});
  EXPECT_EQ(posted("glory.show.unlock.info"),
            json(R"([{"count": "12", "uuid": "camp"}, {"count": "5", "uuid": "hut"}])"));
}

TEST_F(NewArmyCmdTest, ABuildingIsUnlocked) {
  make<Vazad6UnlockUpgradeCmd>("camp", Vazad6UnlockUpgradeCmd::ByPaying)->send();
  reply("buildingUnlock.glory", json(R"({"gloryUnlock": true, "remainGold": 20})"));
  // The command knows the building by its uuid, camp, while the tree keeps it under 439000001, so
  // the entry has to be looked up by its uuid.
  EXPECT_TRUE(game.data["buildings"]["439000001"]["gloryUnlock"].flag());
  EXPECT_EQ(game.data["player"]["gold"].integer(), 20);
  make<Vazad6UnlockUpgradeCmd>("camp", Vazad6UnlockUpgradeCmd::ByConditions)->send();
  reply("buildingUnlock.glory");
  // The first answer brought remainGold and posted this. The second brought none, so the count
  // stays at 1.
  EXPECT_EQ(posted("city_resources_update").size(), 1u);
  make<Vazad6UnlockNewBuildingCmd>("440000001", "5")->send();
  reply("buildingUnlock.newbuilding");
  // An unlock is announced by building uuid, a new building by the id it was asked for.
  EXPECT_EQ(posted("glory.unlock.upgrade"), json(R"(["camp", "camp", "440000001"])"));
}

}  // namespace
}  // namespace kingdom
