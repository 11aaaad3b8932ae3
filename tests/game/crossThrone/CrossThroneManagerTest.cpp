/*
 * Checks the rules of the war between kingdoms: which servers a castle rules, how the state of a
 * castle follows the clock, and which configuration counts at the player's present place. The
 * fixture logs the player in with three castles; the tests then tell battle times, move the player
 * to another server or let time pass, and read the answers of CrossThroneManager. Later tests
 * follow the same state into journeys, a skill and the event of the activity centre.
 */
#include "game/crossThrone/ThroneFixture.h"
#include "game/crossThrone/territory.h"
#include "game/skill/skillRules.h"

namespace kingdom {
namespace {

namespace Throne = CrossThroneManager;

TEST(TerritoryTest, ListsItsServers) {
  // Parts are split at ";" and a range includes both ends. A backward range gives nothing, as does
  // a part with two dashes, and the empty part after the last ";" is dropped. An empty territory
  // still yields one empty text.
  const struct {
    const char* territory;
    std::vector<std::string> servers;
  } cases[] = {{"1-3;7", {"1", "2", "3", "7"}}, {"5-2", {}}, {"1-2-3;8;", {"8"}}, {"", {""}}};
  for (const auto& [territory, servers] : cases) EXPECT_EQ(serversOf(territory), servers) << territory;
  // A huge range is cut off, so that a bad row cannot fill the memory: 1 to 99999 makes 99999
  // servers.
  EXPECT_EQ(serversOf("1-900000000000").size(), 99999u);

  for (const int server : {1, 3, 7}) EXPECT_TRUE(isRuled(server, "1-3;7")) << server;
  for (const int server : {0, 4, 8}) EXPECT_FALSE(isRuled(server, "1-3;7")) << server;
  EXPECT_FALSE(isRuled(2, "1-2-3"));
  // The one empty text of an empty territory must not be read as server 0.
  EXPECT_FALSE(isRuled(0, ""));
}

class CrossThroneManagerTest : public ThroneTest {};

TEST_F(CrossThroneManagerTest, CastlesStandAsTheClockSays) {
  EXPECT_EQ(Throne::getDespotNum(), 3);
  // Server 3 lies in "1-3;9", the area of the second castle.
  EXPECT_EQ(Throne::getDespotId(), 2);
  EXPECT_FALSE(Throne::getDespotStateTime(2)) << "nothing has been told";
  EXPECT_FALSE(Throne::isDespotCanEnter(2));

  tellCastles();
  EXPECT_EQ(posted(Throne::dataNews).size(), 1u);
  const auto states = [] {
    std::string texts;
    // The fourth id belongs to no castle and has to look as calm as one without a battle.
    for (int id = 1; id <= 4; ++id) {
      const auto time = Throne::getDespotStateTime(id);
      texts += (time ? time->text : "-") + " " + Throne::getDespotStatePic(id) + ", ";
    }
    return texts;
  };
  // At second 1000 the first battle starts in 30 seconds (1030) and the second ends in 60 (1060).
  // Once the first has started, its text counts down to its end instead.
  EXPECT_EQ(states(), "105804(00:00:30) soon.png, 105805(00:01:00) war.png, - calm.png, - calm.png, ");
  EXPECT_TRUE(Throne::isDespotCanEnter(2));
  player.tick(30);
  EXPECT_EQ(states(), "105805(00:00:30) war.png, 105805(00:00:30) war.png, - calm.png, - calm.png, ");
  EXPECT_FALSE(Throne::isDespotCanEnter(1)) << "only for the own castle";
  player.tick(30);
  EXPECT_EQ(states(), "- calm.png, - calm.png, - calm.png, - calm.png, ");
  EXPECT_FALSE(Throne::isDespotCanEnter(2));

  EXPECT_EQ(Throne::getDespotHolder(1).portrait.uid, "8");
  EXPECT_EQ(Throne::getDespotHolder(2).portrait.uid, "");
  fire("purge_controller");
  EXPECT_EQ(Throne::getDespotNum(), 0);
  EXPECT_EQ(Throne::getDespotId(), 0);
  EXPECT_EQ(Throne::getDespotCastleName(1), "");
}

TEST_F(CrossThroneManagerTest, WhatIsConfiguredDependsOnWhereThePlayerIs) {
  const struct {
    ServerType kind;
    int server;
    const char* castle;
    const char* prize;
    bool isInZone;
  } cases[] = {{ServerType::Normal, 3, "", "211700;1", false},
               {ServerType::Despot, 9001, "North", "211701;5", true},
               {ServerType::Empire, 9100, "", "211700;1", true}};
  for (const auto& c : cases) {
    goToWar(c.kind, c.server);
    EXPECT_EQ(Throne::getDespotCastleNameByServerId(), c.castle);
    EXPECT_TRUE(Throne::getDespotPropertyByKey("reward_show").starts_with(c.prize)) << c.server;
    EXPECT_EQ(Throne::isInBattleZone(), c.isInZone) << c.server;
    EXPECT_EQ(Throne::useCrossThroneProtect(), c.isInZone ? std::optional<std::int64_t>(60) : std::nullopt);
    EXPECT_EQ(Throne::throneContext().battleType, c.kind == ServerType::Despot ? DESPOT_BATTLE : EMPIRE_BATTLE);
  }
  // The zone reaches 10 points from 600;600 along each axis, edges included. The fixture's 590;610
  // is a corner and still inside, while 589 is just outside.
  game.data.set("world", json(R"({"selfPoint": [589, 600]})"));
  EXPECT_FALSE(Throne::isInBattleZone());
}

TEST_F(CrossThroneManagerTest, TheGameSendsPlayersToBattlesAndBack) {
  const struct {
    const char* order;
    const char* command;
    const char* params;
    bool isWatching;
  } cases[] = {
      {R"({"operation": "enter", "battleType": 2})", "crossthrone.enter", R"({"battleType": 2})", false},
      {R"({"operation": "observe", "serverId": 9001})", "crossthrone.observe", R"({"serverId": 9001})", true},
      {R"({"operation": "exit"})", "crossthrone.exit", "{}", false},
  };
  for (const auto& c : cases) {
    fire("crossThroneOperation", json(c.order));
    // The second order differs in its values and comes before the answer, so it has to be dropped:
    // the parameters checked next are those of the first.
    fire("crossThroneOperation", json(c.order).set("battleType", 1).set("serverId", 9002));
    EXPECT_EQ(lastSent(), json(c.params));
    reply(c.command, {{"serverType", 9}});
    EXPECT_EQ(game.data["player"]["crossThroneObTag"], c.isWatching) << c.command;
  }
  fire("crossThroneOperation", json(R"({"operation": "dance"})"));
  EXPECT_EQ(sent(), "crossthrone.enter crossthrone.observe crossthrone.exit") << "one journey at a time";
  EXPECT_EQ(game.callsOf("GameController", "crossServerHandler").size(), 3u);

  // A login on a battle server keeps the mark of a watcher; a login at home clears it.
  setPlayer("crossThroneObTag", true);
  goToWar(ServerType::Despot);
  fire("on_init_data", game.data["login"]);
  EXPECT_TRUE(game.data["player"]["crossThroneObTag"].flag());
  goToWar(ServerType::Normal, 3);
  fire("on_init_data", game.data["login"]);
  EXPECT_FALSE(game.data["player"]["crossThroneObTag"].flag()) << "whichever way the player has come home";
}

TEST_F(CrossThroneManagerTest, DuelsCallOffTheWarCry) {
  game.data.set("switches", json(R"({"45skill_combat": true, "overlord_duel_off": true})"));
  const auto reason = [] { return whyNotUsable("603100", SkillUser::Screen::Panel); };
  EXPECT_EQ(reason(), "");
  goToWar(ServerType::Empire, 9100);
  EXPECT_EQ(reason(), "");
  goToWar(ServerType::Despot);
  EXPECT_EQ(reason(), "150811");
}

TEST_F(CrossThroneManagerTest, TheEventTellsTheTimeOfTheOwnCastle) {
  game.data["rows"].set("57193", json(R"({"id": "57193", "type": "54"})"));
  // The handler puts the event object into the value it is given, under "obj".
  Value made = {{"params", {{"id", "57193"}}}};
  fire("on_createActLuaObj", made);
  const Value event = made["obj"];
  ASSERT_TRUE(event);
  EXPECT_EQ(event.call("getGameTickStr"), "");
  event.call("requestActivityDetail");
  reply("crossthrone.info", json(R"({"castles": [{}, {"startTime": 900000, "endTime": 1060000}]})"));
  EXPECT_EQ(event.call("getGameTickStr"), "105805(00:01:00)");
  // With the feature switched off, the second request must not reach the server.
  game.data["switches"].set("overlord", false);
  event.call("requestActivityDetail");
  EXPECT_EQ(sent(), "crossthrone.info");
}

}  // namespace
}  // namespace kingdom
