/*
 * Sets up a player of server 7 for the neutral land tests, with its three switches on and both
 * clocks at second 1000. The login data is posted last, once the game data and clocks are in place
 * for whoever listens.
 */
#pragma once

#include "game/world/TileFixture.h"

namespace kingdom {

class NeutralLandTest : public TileTest {
 protected:
  NeutralLandTest() {
    game.data = json(R"({
      "scene": 11, "cityLevel": 25, "cityHonour": 3,
      "player": {"uid": "1", "selfServerId": 7, "crossFightSrcServerId": -1, "allianceId": "a1"},
      "switches": {"neutral_server_main": true, "neutral_server_fight": true, "neutral_server_collect": true},
      "groups": {"sp_load": {"128": {"load": "10000"}, "130": {"load": "1"}}},
      "login": {"neutralLand": {"state": 2, "curLoad": 1234, "addLoad": 12.5, "enterCD": 90}}})");
    game.clocks.set(1000);
    game.clocks.setWorld(1000);
    fire("on_init_data", game.data["login"]);
  }
  void setPlayer(const char* property, const Value& value) { game.data["player"].set(property, value); }
};

}  // namespace kingdom
