/*
 * Sends the commands that collect trained soldiers and dismiss troops, and checks what reaches the
 * server, the data, the news and the hints. A test sends first and then answers under the same
 * request name with reply or refuse, since an answer needs a request that waits for it. Commands
 * and checks share one tree, game.data: the constructor fills it, the commands change it, and
 * power() and count() read it back.
 */
#include "game/command/ArmyCmd.h"

#include "GameFixture.h"

namespace kingdom {
namespace {

class ArmyCmdTest : public GameTest {
 protected:
  ArmyCmdTest() {
    game.data = json(R"({
      "texts": {"103674": "{0} are trained"},
      "armies": {"107300": {"free": 10, "finishTime": 9, "name": "Catapults", "bodyIcon": "catapult.png"},
                 "107000": {"free": 10}},
      "traps": {"107900": {"free": 30}},
      "hospital": {"107000": {"dead": 7}},
      "player": {"armyPower": 500, "addPower": 80}
    })");
  }
  std::int64_t power() { return game.data["player"]["armyPower"].integer(); }
  std::int64_t count(const char* list, const char* id, const char* field = "free") {
    return game.data[list][id][field].integer();
  }
};

TEST_F(ArmyCmdTest, TrainedSoldiersComeHome) {
  game.pictures.remove("catapult.png");  // lies in a sheet that is not loaded
  layer->call("TrainSoldierCollectCmd.send", "107300", "t1");
  layer->call("TrainSoldierCollectCmd.send", "107000", "t2");
  // Both requests carry the same name, so nothing in an answer tells which one it belongs to. The
  // first answer, 25, must go to 107300, which was sent first, and the 12 to 107000.
  EXPECT_EQ(game.server.sent.front().params, json(R"({"id": "107300", "uuid": "t1"})"));
  reply("army.complete", {{"free", 25}});
  EXPECT_EQ(count("armies", "107300"), 25) << "the answers come in turn";
  EXPECT_EQ(count("armies", "107300", "finishTime"), 0);
  EXPECT_EQ(game.hints, std::vector<std::string>{"Catapults are trained"});
  // The two calls for index 203 differ in their first flag, true and then false, so the first is
  // undone once the hint has been shown.
  EXPECT_EQ(game.callsOf("CCLoadSprite", "doResourceByCommonIndex"),
            (std::vector<Value>{json("[203, true, false]"), json("[203, false, false]")}));
  EXPECT_EQ(posted("msg_quick_troops_harvest").size(), 1u);
  reply("army.complete", {{"free", 12}});
  EXPECT_EQ(count("armies", "107000"), 12);
  EXPECT_EQ(power(), 500);
}

TEST_F(ArmyCmdTest, PowerThatWasCountedTooEarlyIsTakenBack) {
  game.data.set("silentErrors", {{"E1", true}});
  make<TrainSoldierCollectCmd>("107300", "t1")->send();
  refuse("army.complete", "E1");
  EXPECT_TRUE(game.hints.empty());
  // 500 less the 80 of addPower gives 420. A second refusal must not bring it down to 340.
  EXPECT_EQ(power(), 420);
  make<TrainSoldierCollectCmd>("107300", "t1")->send();
  // A refusal with an empty code is still a refusal: the soldiers stay at 10.
  refuse("army.complete", "");
  EXPECT_EQ(power(), 420) << "only once";
  EXPECT_EQ(count("armies", "107300"), 10);
}

TEST_F(ArmyCmdTest, TheServerSaysWhoIsLeftAfterADismissal) {
  make<DismissCmd>("107900", 5, DismissCmd::Traps)->send();
  make<DismissCmd>("107000", 10)->send();
  make<DismissCmd>("107000", 10)->send();
  EXPECT_EQ(sent(), "fort.destory army.fire") << "once until the server has answered";
  EXPECT_EQ(lastSent(), json(R"({"id": "107000", "num": 10})"));
  reply("fort.destory", json(R"({"id": "107900", "free": 25})"));
  reply("army.fire", json(R"({"id": "107000", "free": 0})"));
  EXPECT_EQ(count("traps", "107900"), 25);
  EXPECT_EQ(count("armies", "107000"), 0);
  make<DismissCmd>("107000", 2, DismissCmd::Wounded)->send();
  refuse("hospital.fire", "E2");
  // The two answered dismissals posted one each, and the refused one adds none.
  EXPECT_EQ(posted("armyNumChange").size(), 2u);
  make<DismissCmd>("107000", 2, DismissCmd::Wounded)->send();
  // The answer also names id 9, which the fixture's hospital does not hold. The known entry must
  // still go from 7 to 5.
  reply("hospital.fire", json(R"({"hospital": [{"id": "107000", "dead": 5}, {"id": "9", "dead": 5}]})"));
  EXPECT_EQ(count("hospital", "107000", "dead"), 5);
  EXPECT_EQ(posted("armyNumChange").size(), 3u);
}

}  // namespace
}  // namespace kingdom
