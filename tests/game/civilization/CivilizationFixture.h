/*
 * Gives the civilization tests a common player, a table of levels and features, and short ways to
 * read and change them. The constructor fills the game's data, but the controller gets its
 * configuration only through logIn(), so tests that depend on it have to call that first. The
 * server's reports are built by report() and then sent by the test itself, as an answer or as an
 * event.
 */
#pragma once

#include "GameFixture.h"
#include "game/civilization/CivilizationController.h"

namespace kingdom {

/// Ann belongs to the second of three civilizations and is a knight there.
class CivilizationTest : public GameTest {
 protected:
  // 4500 points lie between 3000 and 6000, so the player starts at level 3. Level 5 has the key 10
  // and the group 9, which shows up any mix of key, level and group. Some rows lack an icon, a
  // building or the value of an effect, and the feature text holds a broken entry, because readers
  // must cope with all of these.
  CivilizationTest() {
    game.data = json(R"({
      "switches": {"civilization": true},
      "player": {"uid": "7", "civilizationType": 2, "civilizationPrestige": 4500, "civilizationScore": 1000,
                 "periodicLimit": 0, "gold": 100},
      "groups": {
        "civilization": {
          "1": {"type": "1", "name": "Midland", "desc": "Old", "icon": "race1"},
          "2": {"type": "2", "name": "North", "desc": "Cold", "icon": "race2",
                "feature": "1;h1;1|3;1;1|2;d1;3||3;9;3|3;none;3|1;h2;6|bad"},
          "3": {"type": "3", "name": "East", "desc": "Far", "icon": "race3"}},
        "reputation_level": {
          "1": {"reputation_level": "1", "reputation_point": "0;1000", "dialog": "Squire", "reputation_group": "1"},
          "2": {"reputation_level": "2", "reputation_point": "1000-3000", "dialog": "Rider", "reputation_group": "2"},
          "3": {"reputation_level": "3", "reputation_point": "3000;6000", "dialog": "Knight", "value": " II",
                "reputation_group": "3", "icon": "knight", "building_ccb": "Hall_5_3", "limit": "1000",
                "action_limit": "1000"},
          "4": {"reputation_level": "4", "reputation_point": "6000;9000", "dialog": "Earl", "reputation_group": "4"},
          "10": {"reputation_level": "5", "reputation_point": "9000;", "dialog": "King", "reputation_group": "9",
                 "limit": "1000"}},
        "civilization_feature": {
          "1": {"type": "2", "reputation_level": "1", "effect": "66;9", "effect_dialog": "Attack"},
          "9": {"type": "2", "reputation_level": "3", "effect": "66;5", "effect_icon": "sword", "dialog": "Steel",
                "effect_dialog": "Attack"},
          "10": {"type": "2", "reputation_level": "3", "effect": "66;0.5", "effect_icon": "axe", "dialog": "Iron",
                 "effect_dialog": "Attack"},
          "11": {"type": "1", "reputation_level": "3", "effect": "70;8", "effect_dialog": "Speed"},
          "12": {"type": "2", "reputation_level": "4", "effect": "70", "effect_dialog": "Nothing"}}}})");
  }

  void logIn() {
    fire("onInitConfigData", json(R"({"civilization": {"k1": "30", "k2": "211500;2", "k5": "-3", "k6": "333"}})"));
    // The login may send requests of its own; dropping them lets a test compare just what it
    // causes itself.
    game.server.sent.clear();
  }
  static CivilizationController& civilization() { return CivilizationController::getInstance(); }
  Value own(const char* property) const { return game.data["player"][property]; }
  // Changes the record the game reads from, so the new value counts at the next question without
  // another login.
  void setPlayer(const char* property, const Value& value) { Value(game.data["player"]).set(property, value); }
  /// The server's report, with what the player has in the civilizations 1 to 3.
  static Value report(int first, int second, int third) {
    Value all = Value::list();
    int type = 0;
    // Entries in braces are evaluated from left to right, so the limit already uses the raised
    // type: 10, 20 and 30 for the three civilizations.
    for (const int prestige : {first, second, third})
      all.add({{"civilization_type", ++type}, {"civilization_prestige", prestige}, {"periodic_limit", type * 10}});
    return {{"prestiges", all}};
  }
};

}  // namespace kingdom
