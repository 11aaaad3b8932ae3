/*
 * Checks how the arena controller turns the server's words into a battle, a state and a list of
 * armies. The tests play the server with log-in data, pushes and replies, then read the
 * controller, the requests sent and the news posted. The player is 7, and the side given at log-in
 * decides which of the two scores is the player's own.
 */
#include "game/Arena/ArenaController.h"

#include "GameFixture.h"

namespace kingdom {
namespace {

class ArenaControllerTest : public GameTest {
 protected:
  ArenaControllerTest() { game.data.set("player", {{"uid", "7"}}); }
  ArenaController& arena = ArenaController::getInstance();
  std::string scores() const {
    return std::to_string(arena.getBattle().m_score) + ":" + std::to_string(arena.getBattle().m_opponentScore);
  }
};

TEST_F(ArenaControllerTest, TheLogInTellsOfTheRunningBattle) {
  push("push.arena.score", json(R"({"fightArenaScore0": 1, "fightArenaScore1": 2})"));
  EXPECT_EQ(scores(), "0:0") << "nobody knows yet on which side the player fights";
  // Player 7 is on side 1, so fightArenaScore1 comes first: 70:50. The end arrives in milliseconds
  // and is kept in seconds; k1 is in minutes.
  fire("on_init_data", json(R"({"arenaPlayerArray": [{"uid": "8", "side": "0"}, {"uid": "7", "side": "1"}],
    "arenaEndTime": 1700000900000, "dataConfig": {"fight_arena": {"k1": "30"}},
    "fightArenaScore0": "50", "fightArenaScore1": "70"})"));
  EXPECT_EQ(arena.getBattle().endTime, 1700000900);
  EXPECT_EQ(arena.getBattle().totalTime, 30 * 60);
  EXPECT_EQ(scores(), "70:50");
  push("push.arena.score", json(R"({"fightArenaScore1": 99})"));
  EXPECT_EQ(scores(), "70:50") << "both scores or none";

  // On side 0 the scores change places. Without k1 the length known from the first log-in stays.
  fire("on_init_data", json(R"({"arenaPlayerArray": [{"uid": "7", "side": "0"}], "dataConfig": {}})"));
  push("push.arena.score", json(R"({"fightArenaScore0": 51, "fightArenaScore1": 71})"));
  EXPECT_EQ(scores(), "51:71");
  EXPECT_EQ(arena.getBattle().totalTime, 30 * 60);
}

TEST_F(ArenaControllerTest, TheGameAsksWhoFightsOnWhichSide) {
  const auto ask = [&](const char* uid) {
    const Value player{{"uid", uid}};
    return layer->call("getArenaInfo", player)["side"].text() + " " +
           layer->call("getIsMyArenaSide", player)["result"].text();
  };
  // Before the log-in even the player is on no side, and two unknown sides don't count as the same
  // one.
  EXPECT_EQ(ask("7"), "-1 0");
  fire("on_init_data", json(R"({"arenaPlayerArray": [
    {"uid": "7", "side": "1"}, {"uid": "8", "side": "0"}, {"uid": "9", "side": 1}]})"));
  EXPECT_EQ(ask("7"), "1 1");
  EXPECT_EQ(ask("8"), "0 0");
  EXPECT_EQ(ask("9"), "1 1");
  EXPECT_EQ(ask("none"), "-1 0");
}

TEST_F(ArenaControllerTest, OnlyTheServerTakesThePlayerFurther) {
  arena.startArenaApply();
  EXPECT_EQ(sent(), "") << "the state isn't known";
  arena.startArenaInfo();
  EXPECT_EQ(arena.getArenaState(), ArenaController::MayApply) << "until the answer comes";
  reply("arena.info", json(R"({"state": "1", "rankScore": 5})"));
  EXPECT_EQ(arena.getArenaState(), ArenaController::Matching);
  arena.startArenaApply();
  EXPECT_EQ(sent(), "arena.info");
  // A push without a state takes away the Matching known before.
  push("push.arena.state", json(R"({"rankScore": "5"})"));
  EXPECT_FALSE(arena.getArenaState());
  EXPECT_EQ(posted("msg_arena_enter").size(), 2u);

  layer->call("ArenaController.startArenaLeave");
  reply("arena.leave", json(R"({"ip": "10.0.0.1"})"));
  EXPECT_EQ(asked("GameController", "crossServerHandler"), json(R"([{"ip": "10.0.0.1"}, true])"));
}

TEST_F(ArenaControllerTest, TheGameLearnsOfTheArmies) {
  arena.getArenaTroop();
  reply("arena.troop", json(R"({"armyArray": [{"armyId": "1", "count": 5}, {"armyId": "2", "count": "7"}]})"));
  // A semicolon joins id and count, a bar joins the armies. An answer without armies still hands
  // over an empty text and posts the news, so old armies don't linger.
  EXPECT_EQ(asked("TroopsController", "setArenaTroopData"), json(R"(["1;5|2;7"])"));
  arena.getArenaTroop();
  reply("arena.troop");
  EXPECT_EQ(asked("TroopsController", "setArenaTroopData"), json(R"([""])"));
  EXPECT_EQ(posted("msg_arena_troop").size(), 2u);
}

}  // namespace
}  // namespace kingdom
