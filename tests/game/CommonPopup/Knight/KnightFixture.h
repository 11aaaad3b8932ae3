#pragma once

#include "GameFixture.h"
#include "SceneText.h"

namespace kingdom {

/// Two ranks: a normal title that is worn, one of stone and one that lasts a day. Badges 1 and 2 make up each; two of
/// badge 1 become one of badge 2.
class KnightTest : public GameTest {
 protected:
  KnightTest() {
    game.data = json(R"({
      "knightRanks": {"1": "Squire", "2": "Baron"}, "knightTitle": 601, "composableBadges": "2",
      "knightTitles": {
        "601": {"name": "Guardian", "rank": 1, "type": 1, "built": true, "mateVec": [1, 2]},
        "602": {"name": "Rock", "rank": 2, "type": 2, "built": true, "mateVec": [1, 2], "des": "Of stone",
                "showDias": ["Attack", "Food"], "values": [12.5, 300], "signs": ["+", "-"], "units": ["%", ""],
                "funShowDias": ["Marches"], "funValues": [1], "funSigns": ["+"], "funUnits": [""]},
        "603": {"name": "Guest", "rank": 2, "type": 3, "built": true, "mateVec": [1, 2], "period": 86400},
        "604": {"name": "Duke", "rank": 2, "type": 1, "mateVec": [1], "showDias": ["Gold"], "values": [7],
                "signs": ["+"], "units": [""]}},
      "items": {"1": {"name": "Fox", "count": 5, "para2": "2", "para4": "fox"},
                "2": {"name": "Wolf", "count": 2, "para3": "1", "para4": "wolf"}}})");
  }
  std::string shown() { return sceneText(*player.front()); }
  bool sees(const std::string& text) { return shown().find(text) != std::string::npos; }
  void setCount(const char* badge, int count) { Value(game.data["items"][badge]).set("count", count); }
};

}  // namespace kingdom
