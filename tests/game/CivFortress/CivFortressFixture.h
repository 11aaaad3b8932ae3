/*
 * Builds a world of three fortresses whose owners stand differently to the player: herself, an
 * ally and a player without an alliance. The constructor fills the game data first, then sets the
 * server clock, then fires the config event. Tests change a tile with setStatus(), or compose a
 * server answer with record() and deliver it as a reply.
 */
#pragma once

#include "../world/TileFixture.h"
#include "engine/Label.h"
#include "game/CivFortress/CivFortressController.h"
#include "game/utility/gameConst.h"

namespace kingdom {

/// Ann has a fortress on tile 500. Her friend Bo has one on 600, and the stranger Cid one on 700.
class CivFortressTest : public TileTest {
 protected:
  CivFortressTest() {
    game.data = json(R"({
      "scene": 11, "switches": {"civilization_fortress_on": true},
      "player": {"uid": "7", "gold": 100, "allianceId": "owl", "isInAlliance": true, "civilizationScore": 30,
                 "resourceInfo": {"lWood": 500, "lIron": 500}},
      "world": {"selfPoint": [100, 100]},
      "groups": {"civilization_fortress": {
        "a": {"level": "1", "wood": "400", "iron": "500", "integral": "30", "time": "3600", "storage_ceiling": "900",
              "plunder_number": "50", "value_f": "1000", "soldier_max": "200", "garrison_quantity": "5"}}},
      "cities": {
        "500": {"cityType": 100, "luaType": 108, "playerName": "Ann", "leagueAsn": "OWL", "allianceId": "owl",
                "data": {"uid": "7", "status": "2", "level": "1", "resourceNum": "40", "beRobNum": "90"}},
        "600": {"cityType": 100, "luaType": 108, "playerName": "Bo", "leagueAsn": "OWL", "allianceId": "owl",
                "data": {"uid": "8", "status": "2", "level": "1", "resourceNum": "40", "beRobNum": "49"}},
        "700": {"cityType": 100, "luaType": 108, "playerName": "Cid", "allianceId": "",
                "data": {"uid": "9", "status": "2", "level": "1", "resourceNum": "40", "beRobNum": "50"}}}})");
    // The clock takes seconds while the records carry milliseconds, so a buildTime of 10060000
    // lies 60 seconds ahead.
    game.clocks.setServer(10'000);
    fire("onInitConfigData", json(R"({"civilization_fortress": {"k1": "211", "k2": "90", "k3": "21600"}})"));
  }

  static CivFortressController& fortress() { return CivFortressController::getInstance(); }
  /// The server tells how the player's own fortress stands.
  void tellOwn(const char* more) {
    // The request goes out first so that the reply has something to answer. Clearing the sent
    // commands keeps this exchange out of later assertions.
    fortress().getCivFortressInfoCmd();
    reply("civilizationCastle.info", record("7", more));
    game.server.sent.clear();
  }
  static Value record(const char* uid, const char* more) {
    Value told = json(R"({"status": "2", "level": "1", "pointId": "500", "resourceNum": "40", "defArmy": "",
                          "output": "7", "def": "250"})");
    told.set("uid", uid);
    // These entries are set last and so win over the defaults: a status of "22" in more replaces
    // the "2" above.
    for (const auto& [name, value] : json(more).entries()) told.set(name, value);
    return told;
  }
  void setStatus(const char* tile, const char* status) {
    Value(game.data["cities"][tile]["data"]).set("status", status);
  }
};

}  // namespace kingdom
