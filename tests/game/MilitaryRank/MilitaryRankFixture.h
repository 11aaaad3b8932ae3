/*
 * Gives the rank tests one set of game data whose numbers lie on and around the player's limits,
 * so that a test can pick a case by its key.
 */
#pragma once

#include "GameFixture.h"

namespace kingdom {

/// Ann is a captain of level 3 with 500 honour.
class MilitaryRankTest : public GameTest {
 protected:
  MilitaryRankTest() {
    // Against 500 honour, price a is below, b equal and c one above. Skill 91 is just within
    // reach, while 92 is cheap but needs level 4.
    game.data = json(R"({
      "player": {"uid": "7", "civilizationType": 2},
      "groups": {"civilization": {"1": {"type": "1", "name": "South"}, "2": {"type": "2", "name": "North"}}},
      "armedRank": {"level": 3, "armedHonor": 500},
      "armedLevels": {"0": {"name": "Nobody"}, "3": {"name": "Captain", "icon": "rank3.png"}, "4": {"name": "Major"}},
      "armedSkills": {"91": {"name": "Charge", "level": 1, "needLevel": 3, "costValue": 500},
                      "92": {"name": "Siege", "level": 0, "needLevel": 4, "costValue": 10}},
      "armedEffects": {"s1": "Attack +1%", "s2": "Defence +2%", "s3": "Speed +3%", "s0": ""},
      "rows": {"200101": {"name": "Chest", "description": "Full of wood"}, "200102": {"name": "Key"}},
      "items": {"200101": {"name": "Chest", "count": 1}, "200102": {"name": "Key"}},
      "honourPrices": {"a": 100, "b": 500, "c": 501}})");
  }
};

}  // namespace kingdom
