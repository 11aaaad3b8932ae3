/*
 * Sets up the world that the throne tests share and offers the steps they repeat. The constructor
 * sets the clock, fills the game's data and then fires the login, which hands the castles to the
 * game, so the data has to be complete before that event. The helpers change the player's server
 * or play the server's part.
 */
#pragma once

#include "GameFixture.h"
#include "engine/Control.h"
#include "game/crossThrone/CrossThroneManager.h"

namespace kingdom {

/// Ann of server 3, which the second of three castles rules.
class ThroneTest : public GameTest {
 protected:
  ThroneTest() {
    game.clocks.set(1000);
    // Some rows are irregular on purpose: "reward_show" has an entry of three parts and an empty
    // one, and "award_num" has a limit that is no number. The player stands at a corner of the
    // zone.
    game.data = json(R"({
      "player": {"uid": "7", "selfServerId": 3, "currentServerId": 3, "crossFightSrcServerId": -1},
      "world": {"selfPoint": [590, 610]},
      "switches": {"overlord": true},
      "items": {"211700": {"name": "Seal", "count": 1, "color": "5"}, "211701": {"name": "Crown"}},
      "rows": {"211700": {"name": "Seal", "icon": "seal", "color": "5"}, "211701": {"name": "Crown", "icon": "crown"}},
      "login": {"crossThrone": {
        "item": "211700", "protectType": 60, "zone": "600;600;10", "stateIcons": "war|soon|calm",
        "castles": [
          {"name": "North", "icon": "castle_1", "coordinate": "-300;200", "open": 1, "serverId": 9001, "area": "7",
           "reward_show": "211701;5"},
          {"name": "South", "icon": "castle_2", "coordinate": "300;-200.5", "open": 1, "serverId": 9002, "area": "1-3;9",
           "condition": "0;30|1;25|8;5", "reward_show": "211700;1|211701;2;3|211701;1500|",
           "award_reward": "501|502", "award_num": "2|x", "award_colour": "4|2", "award_dec": "d1|d2",
           "award_name": "Gold bag|Silver bag", "award_icon": "bag_1|bag_2"},
          {"name": "West", "icon": "castle_3", "coordinate": "-300;-200"}],
        "despot": {"icon": "despot", "buffs": [{"icon": "sword", "name": "Attack", "desc": "up by", "param": 5}]},
        "empire": {"icon": "empire", "buffs": []}}}})");
    fire("on_init_data", game.data["login"]);
  }

  void setPlayer(const char* property, Value value) { Value(game.data["player"]).set(property, std::move(value)); }
  /// The player is on the battle server of a castle, or of the empire.
  void goToWar(ServerType kind, int server = 9002) {
    // This changes the player's data alone. A test that needs a login on the new server fires it
    // itself.
    setPlayer("serverType", static_cast<int>(kind));
    setPlayer("currentServerId", server);
  }
  /// The battle for the player's castle runs until the second 1060.
  void tellCastles(const char* told = R"({"canEnter": 1, "castles": [
      {"startTime": 1030000, "endTime": 1060000, "uid": "8", "name": "Bo", "pic": "g010"},
      {"startTime": 900000, "endTime": 1060000}, {}]})") {
    // The request goes first so that there is a command to answer. Entries belong to castles by
    // position, and times are in milliseconds, though the clock counts seconds.
    CrossThroneManager::requestCrossThroneData();
    reply("crossthrone.info", json(told));
  }
};

}  // namespace kingdom
