/*
 * Builds the game data in which the skill tests run: a lord whose ability row 50000 names twelve
 * skills, eleven of them learnt on page 0 and 600900 on page 1. The constructor fills game.data in
 * one piece and adds an empty table of timers. A test then changes single entries, or gives a
 * skill a timer through setTimer, before it uses the skill.
 */
#pragma once

#include "GameFixture.h"
#include "engine/LayoutReader.h"

namespace kingdom {

/// A lord who has learnt all his active skills but one on his first page, and that one on his second.
class ActiveSkillTest : public GameTest {
 protected:
  ActiveSkillTest() {
    // Some entries belong together. 603100 names item 801, which the bag holds under the uuid
    // horn, while 622700 names 802, which the bag lacks. 602300 points to row 7002 of group 2,
    // between 7001 of group 1 and 7003 of group 3, so that a status from either side can be tried
    // against it.
    game.data = json(R"({
      "lord": {"uuid": "l7", "curMapIdx": 0, "points": 20, "ability": ["50000"], "levels": {
        "0": {"602700": 1, "603100": 1, "612400": 1, "622300": 1, "622700": 1, "622900": 1, "602100": 1, "602200": 1,
              "602300": 1, "602400": 1, "602500": 1},
        "1": {"600900": 1}}},
      "player": {"gold": 900, "SVIPLevel": 3, "MaxStamina": 100, "selfServerId": 1},
      "world": {"currentStamine": 70, "selfPoint": [3, 0]},
      "scene": 1,
      "switches": {"45skill_combat": true, "45skill_development": true, "45skill_support": true,
                   "dragon_science_skill": true, "dragon_talentskill": true},
      "items": {"801": {"uuid": "horn", "count": 1}},
      "armies": {"900": {"power": 5}},
      "rows": {
        "99006": {"k1": "2", "k2": "500", "k3": "1.0"},
        "50000": {"skill": "602700|603100|612400|622300|622700|622900|602100|602200|602300|602400|602500|600900",
                  "position": "1;1|2;1|3;1|4;1|5;1|6;1|7;1|8;1|9;1|10;1|11;1|12;1", "relation": ""},
        "7001": {"group": "1"}, "7002": {"group": "2"}, "7003": {"group": "3"}
      },
      "groups": {"sk": {
        "600100": {"type": "1"},
        "602700": {"name": "Guard", "type": "13", "activeskill_type": "0", "activeskill_index": "1"},
        "603100": {"name": "War cry", "type": "13", "activeskill_type": "0", "activeskill_index": "2", "item": "801"},
        "612400": {"name": "Supplies", "type": "13", "activeskill_type": "1", "activeskill_index": "3"},
        "622300": {"name": "Vigour", "type": "20", "activeskill_type": "1", "activeskill_index": "4"},
        "622700": {"name": "Support", "type": "21", "activeskill_type": "1", "activeskill_index": "5", "item": "802"},
        "622900": {"name": "Friendship", "type": "13", "activeskill_type": "1", "activeskill_index": "6"},
        "602100": {"name": "Harvest", "type": "12", "activeskill_type": "2", "activeskill_index": "9", "para1": "2"},
        "602200": {"name": "Traps", "type": "15", "activeskill_type": "2", "activeskill_index": "10"},
        "602300": {"name": "Shield", "type": "14", "activeskill_type": "2", "activeskill_index": "11", "para1": "7002",
                   "description": "{0} and {1}", "base": "5|7"},
        "602400": {"name": "Loot", "type": "23", "activeskill_type": "2", "activeskill_index": "12"},
        "602500": {"name": "Order", "type": "11", "activeskill_type": "2", "activeskill_index": "13"},
        "600900": {"name": "Hidden art", "type": "13", "activeskill_type": "2", "activeskill_index": "14"}}}})");
    // No skill has a timer at first; a test that needs a running one has to add it.
    game.data.set("skillTimers", Value::dictionary());
  }

  // Reads the timer as JSON text and replaces the skill's whole entry. The Value made here refers
  // to the game's own table, so the write reaches game.data.
  void setTimer(const std::string& skill, const char* timer) {
    Value(game.data["skillTimers"]).set(skill, json(timer));
  }
};

}  // namespace kingdom
