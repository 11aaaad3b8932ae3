#pragma once

#include "GameFixture.h"
#include "game/skill/Lord.h"

namespace kingdom {

/// A lord with 12 points for each page, who has learnt the line of war: its first skill, which is at its highest level,
/// opens two others.
class LordTest : public GameTest {
 protected:
  LordTest() {
    game.data.set("lord", json(R"({"uuid": "l7", "curMapIdx": 0, "points": 12, "ability": ["50000", "50001"],
      "abilityToChoose": ["50007", "50002"], "levels": {"0": {"100": 3, "101": 1, "200": 2}, "1": {"100": 1}}})"));
    game.data.set("player", json(R"({"gold": 900, "SVIPLevel": 3, "vipEndTime": 4000000000,
      "generalConfig": {"abilityResetGold": 300}})"));
    game.data.set("items", json(R"({"200040": {"uuid": "scroll", "count": 1}})"));
    game.data.set("rows", json(R"({
      "99006": {"k1": "2", "k2": "500", "k3": "1.0"},
      "50000": {"skill": "100|101|102", "position": "1;4|2;2|2;6", "relation": "101;102||"},
      "50001": {"skill": "200", "position": "1;4", "relation": ""},
      "50002": {"skill": "300|301", "position": "1;4|2;5", "relation": "301|"},
      "100": {"max_lv": "3"}, "101": {"max_lv": "5"}, "102": {"max_lv": "5"}, "200": {"max_lv": "60"},
      "300": {"max_lv": "1"}, "301": {"max_lv": "1"}})"));
  }

  static Lord lord() { return Lord::own(); }
  std::int64_t gold() const { return game.data["player"]["gold"].integer(); }
};

}  // namespace kingdom
