/*
 * Follows weak soldiers through the whole game state: they fall ill at home, wait, are cured and
 * come back. The manager keeps its list between calls. It is filled by on_init_data, corrected by
 * pushes and emptied by purge_controller. Ticks take soldiers from game.data and a finished cure
 * returns them there, so the tests compare both places.
 */
#include "game/Vazad6/weakSoldiers.h"

#include "GameFixture.h"

namespace kingdom {
namespace {

using namespace Vazad6Manager;

class WeakSoldiersTest : public GameTest {
 protected:
  WeakSoldiersTest() {
    game.data = json(R"({
      "switches": {"p6_all": true, "p6_weak": true},
      "texts": {"5000075": "Weak: "},
      "rows": {"1": {"new_arms": "1"}},
      "armies": {
        "1": {"free": 100, "power": 2, "food": 100, "iron": 10, "fine_iron": 250, "time": 60, "weak_res": 29,
              "weak_time": 50},
        "2": {"free": 100, "power": 2}
      },
      "buildings": {"439000001": {}, "440000001": {"para1": "20000"}},
      "player": {"armyPower": 1000, "resourceInfo": {"lFood": 0, "lFood_bind": 0}}
    })");
    logIn(R"([])");
  }
  void logIn(const char* weakling) {
    // The settings have to come in the same event as the list. A later logIn() replaces the
    // soldiers of the one before.
    Value login = json(R"({"dataConfig": {"week_info": {"k1": "3600", "k2": "50"}}, "weaknessTime": 3599001})");
    fire("on_init_data", login.set("weakling", json(weakling)));
  }
  void tick() { fire("Vazad6UpdateWeakInClient"); }
  std::int64_t atHome(const char* army) { return game.data["armies"][army]["free"].integer(); }
};

TEST_F(WeakSoldiersTest, ArmiesWeakenWhileThereIsNoFood) {
  // This refers to the object inside game.data, so what is written through it is seen by the next
  // tick.
  Value food = game.data["player"]["resourceInfo"];
  food.setProperty("lFood_bind", 5);
  tick();
  EXPECT_EQ(atHome("1"), 100) << "bound food feeds them too";
  food.setProperty("lFood_bind", 0);
  Value(game.data["switches"]).set("p6_all", false);
  tick();
  EXPECT_EQ(atHome("1"), 100);
  Value(game.data["switches"]).set("p6_all", true);
  tick();
  // The second tick must not start another round. One round takes 50 per thousand of 100, which is
  // 5 soldiers, and with a power of 2 they cost 10.
  tick();
  EXPECT_EQ(atHome("1"), 95);
  EXPECT_EQ(atHome("2"), 100) << "no army of the new kind";
  EXPECT_EQ(game.data["player"]["armyPower"].integer(), 990);
  EXPECT_EQ(posted(MSG_COLLECT_SOLDIER_ADD_POWER).size(), 1u);
  EXPECT_EQ(posted(MSG_UPDATE_ARMY_DATA).size(), 1u);
  // The colon of the text comes out as a space, which explains the two spaces here.
  EXPECT_EQ(fire("Vazad6GetWeakArmyMsg")["weakMsg"].text(), "Weak  5/20,000");
  fire("purge_controller");
  EXPECT_EQ(countInCureBuilding(), 0) << "another player may log in";
}

TEST_F(WeakSoldiersTest, TheServerCountsAnew) {
  logIn(R"([{"id": "1", "weakness": 9, "heal": 4}])");
  chooseForCure("1", 8);
  onPushBaseEvent(
      "push.weakness.receive",
      json(R"({"weakling": [{"id": "1", "weakness": 5, "heal": 0}, {"id": "2", "weakness": 3, "heal": 1}]})"));
  const auto waiting = getWeakListData();
  ASSERT_EQ(waiting.size(), 2u);
  EXPECT_EQ(waiting[0].weakNum, 5);
  EXPECT_EQ(waiting[0].heal, 4) << "who is in the cure stays there";
  EXPECT_EQ(waiting[0].prepareToCure, 5) << "no more than wait";
  // The 4 of army 1 are kept, and army 2, unknown until the push, brings its 1.
  EXPECT_EQ(fire("Vazad6GetTotalCure")["totalCure"].text(), "5");
  EXPECT_EQ(chooseAllForCure(true), 8);
  EXPECT_EQ(chooseAllForCure(false), 0);
  // Two numbers of this size would overflow when added and could turn negative, so they have to be
  // limited when they are read.
  logIn(R"([{"id": "1", "weakness": 9223372036854775807, "heal": 9223372036854775807}])");
  EXPECT_GT(countInCureBuilding(), 0) << "whatever it says can be added up";
}

TEST_F(WeakSoldiersTest, SoldiersGoThroughTheCure) {
  logIn(R"([{"id": "1", "weakness": 9}])");
  // The entries are an id and a number. Army 7 is not among the weak and is skipped, so 6 are in
  // the cure and 3 still wait. Cancelling puts the 6 back to the 3.
  syncWeakArmyByCure("1;6|7;3");
  EXPECT_EQ(getTotalCure(), 6);
  fire("Vazad6CancelCure");
  EXPECT_EQ(getWeakListData()[0].weakNum, 9);
  syncWeakArmyByCure("1;9");
  fire("Vazad6FinishCureNewArmy");
  // The 9 who are cured join the 100 at home and leave the building empty.
  EXPECT_EQ(atHome("1"), 109);
  EXPECT_EQ(countInCureBuilding(), 0);
}

TEST_F(WeakSoldiersTest, ACureCostsAPartOfTheTraining) {
  const CureCost one = getCureCost("1", 1);
  EXPECT_EQ(one.food, 28) << "100 × 0.29 is a little less than 29";
  // 250 for 100 soldiers × 0.29 is 0.725 for one. Items are rounded up, while food is rounded
  // down.
  EXPECT_EQ(one.items, 1);
  EXPECT_EQ(one.seconds, 30);
  // The number of soldiers is multiplied in before rounding: 10 × 2.9 is 29, where rounding each
  // soldier first would give 20.
  EXPECT_EQ(getCureCost("1", 10).iron, 29);
  // An unknown army costs nothing and is no error.
  EXPECT_EQ(getCureCost("9", 10).items, 0);
}

}  // namespace
}  // namespace kingdom
