/*
 * Gives the dragon tests a common game state and the means to change it. The constructor fills the
 * tables and the login data and then announces the login, from which the dragon code takes its
 * start. Later changes go straight into game.data; change() also tells the screens, while
 * setCount() and row() leave that to the test.
 */
#pragma once

#include "GameFixture.h"
#include "SceneText.h"
#include "value/Json.h"

namespace kingdom {

/// A player with a grown fire dragon "d1", which is active, and an ice dragon "d2" in its egg. The sea dragon is still
/// to get: ten pieces make its egg. The game plays along: what the player does with the dragons changes them.
class DragonTest : public GameTest {
 protected:
  DragonTest() {
    // Times ending in three extra zeros are milliseconds: the egg of "d2" is ready one minute
    // after the clock's start at second 1700000000. The lists in a dragon's row go by position, so
    // "skill_unlock_lv" of "1|2|9" opens the first skill slot at level 1 and the second at level
    // 2.
    game.data = json(R"({
      "groups": {
        "dragon_base": {
          "fire": {"order": "3", "name": "Fire", "dragonNew_name": "fire.png", "dragonEgg_name": "fire_egg.png",
                   "skill_unlock_lv": "1|2|9", "communicate_cond": "58|10|10|10", "gift": "501|502|503"},
          "ice": {"order": "1", "name": "Ice", "dragonNew_name": "ice.png", "dragonEgg_name": "ice_egg.png",
                  "communicate_cond": "0|0|0|0", "hatch_time": "100"},
          "sea": {"order": "0", "name": "Sea", "dragonEgg_name": "sea_egg.png", "egg_piece_id": "601;10",
                  "egg_id": "602"},
          "old": {"order": "4", "isOn": "0"}
        },
        "levels": {
          "fire1": {"base_id": "fire", "level": "1", "nextLevelItemId": "fire2", "friendship": "100", "exp": "50",
                    "exp_once": "30", "exp_gold": "10", "communicate_friendship": "5|10|5|5", "attack": "10",
                    "att_distance": "3", "crit_rate": "5", "crit_damage": "12.5"},
          "fire2": {"base_id": "fire", "level": "2", "friendship": "400", "first_target": "3", "att_interval": "2"},
          "ice1": {"base_id": "ice", "level": "1", "nextLevelItemId": "ice2", "friendship": "100"},
          "sea1": {"base_id": "sea", "level": "1", "friendship": "100"}
        },
        "dragon_travel": {"1": {"type": "1", "time": "3600", "friendship_cond": "40"}}
      },
      "rows": {"601": {"para1": "602"}},
      "items": {
        "601": {"count": 0, "fuses": 10},
        "602": {"count": 0, "dragon": {"uuid": "d3", "itemId": "sea1", "dragonState": 1, "incubateEndTime": 0}},
        "501": {"count": 0, "para1": "20"}, "502": {"count": 0, "para2": "5"}, "503": {"count": 0, "para1": "1"}
      },
      "player": {"name": "Ann", "gold": 100},
      "login": {
        "userPetDragonList": [
          {"uuid": "d1", "itemId": "fire1", "dragonState": 3, "useFlag": 1, "friendly": 50, "power": 1200,
           "skillInfo": "s1|s2"},
          {"uuid": "d2", "itemId": "ice1", "dragonState": 1, "incubateEndTime": 1700000060000}
        ],
        "petdragonSkillList": [
          {"uuid": "s1", "skillId": "claw", "level": 2, "ownerId": "fire", "index": 0},
          {"uuid": "s2", "skillId": "bite", "level": 1, "ownerId": "fire", "index": 1}
        ]
      }
    })");
    layouts["DragonListCell_New"].size = Size{640, 150};
    // This has to come after the data is set. Constructors of derived fixtures run later still, so
    // one that adds to the login data must fire the event again.
    fire("on_init_data", game.data["login"]);
  }

  /// The game's record of a dragon, to be changed; the screens look again.
  void change(std::string_view uuid, std::string_view key, Value value) {
    // Copies of a Value share their content, so setting a key on the loop's copy changes the
    // game's own record.
    for (Value dragon : Value(game.data["login"]["userPetDragonList"]).items()) {
      if (dragon["uuid"].text() == uuid) dragon.set(key, value);
    }
    // Posted even if no dragon has this uuid; the screens then merely look again at unchanged
    // data.
    game.notifications.post("msg_dragon_refresh_view");
  }
  // Searches the text of the whole front scene, in which node names appear as well as labels, so a
  // button can be looked for by its name. Any part of the text counts: "X2" would also be found in
  // "X20".
  bool shows(std::string_view text) { return sceneText(*player.front()).find(text) != std::string::npos; }
  // No notification follows, so an open window keeps the old count until the test posts one. Some
  // tests rely on this gap.
  void setCount(const char* item, int count) { Value(game.data["items"][item]).set("count", count); }
  // The row is shared with the table, so calling set() on the result changes what the game reads.
  Value row(const char* group, const char* id) { return game.data["groups"][group][id]; }
};

}  // namespace kingdom
