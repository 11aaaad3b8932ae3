/*
 * Gives the hero tests a common start: configured heroes, short ways to log in and to push server
 * data, and the cost as text. The constructor only fills in the configuration, so tests can still
 * change it before logIn() reports what the player owns.
 */
#pragma once

#include "GameFixture.h"
#include "game/hero/HeroManager.h"

namespace kingdom {

/// A game with three heroes, of whom the player has those that the log-in names.
class HeroTest : public GameTest {
 protected:
  HeroTest() {
    // Wulf alone has skills, stars and breach costs; the other two show how code copes with
    // missing columns.
    game.data = json(R"({
      "player": {"uid": "7", "gold": 100},
      "switches": {"breach_up": true},
      "groups": {"general_base": {
        "53501": {"id": "53501", "name": "Wulf", "max_level": "60", "base_star": "1", "star_max_level": "5",
                  "base_skill": "801;802", "base_skill_3": "803", "breach_level": "10;20;30",
                  "breach_goods": "71;1|71;2|71;3", "star_goods": "72;5|72;10"},
        "53502": {"id": "53502", "name": "Ida", "max_level": "40"},
        "53503": {"id": "53503", "name": "Rurik", "max_level": "40"}}}})");
  }

  static HeroManager& heroes() { return HeroManager::getInstance(); }
  void logIn(const char* data = "{}") { fire("on_init_data", json(data)); }
  // Arrives unasked, unlike the reply to a request.
  static void push(const char* name, const char* data) { onPushBaseEvent(name, json(data)); }
};

/// "71x2", or "" for nothing.
inline std::string text(const HeroCost& cost) { return cost ? cost.itemId + "x" + std::to_string(cost.count) : ""; }

}  // namespace kingdom
