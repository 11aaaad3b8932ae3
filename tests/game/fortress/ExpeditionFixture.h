/*
 * Supplies the game data and server news that the tests of the expedition share. The constructor
 * fills in the player, the activity, the stages, milestones and rewards; state() then builds a
 * report that a test hands to the one shared controller, either directly or as the answer to a
 * request. Stages 3 and 8 have milestones, so a test picks its situation by the stage it reports.
 */
#pragma once

#include "GameFixture.h"
#include "game/fortress/FortressController.h"

namespace kingdom {

/// Ann of kingdom 7 takes part in an expedition against kingdom 9.
class ExpeditionTest : public GameTest {
 protected:
  ExpeditionTest() {
    // The milestones are listed out of order and with overlapping city ranges on purpose of
    // sorting and filtering: a city of level 30 with honour 3 counts as 33, which lets m3 in and
    // keeps m4 out, since that one ends at 32. The middle entry of gear1 has two values instead of
    // three.
    game.data = json(R"({
      "cityLevel": 30, "cityHonour": 3, "switches": {"17_wk_throne": true, "17_wk_ui": true},
      "player": {"uid": "7", "selfServerId": 7, "crossFightSrcServerId": -1, "isInAlliance": true},
      "activities": {"57155": {"id": "57155", "type": 37}},
      "rows": {
        "w1": {"name": "Kill", "points": "1500", "show": "1"},
        "w2": {"name": "Lose", "points": "20", "show": "0"},
        "w3": {"name": "Wait"},
        "57155": {"id": "57155", "type": "37", "gear1": "crown;Crown;Rule|bad;two|gold;Gold;Spend", "gear2": "1;2;3"},
        "s5": {"name": "Steel"}},
      "cachedRewards": {"chest": [{"type": 5, "value": 20}], "best": [{"type": 5, "value": 700}]},
      "groups": {
        "new_wk_reward": {
          "r0": {"id": "r0", "stage": "0", "name": "Dawn"},
          "r3": {"id": "r3", "stage": "3", "name": "Hunt", "score": "w1;w2;w3", "rankreward": "1;best|2-5;chest|6-;late"},
          "r8": {"id": "r8", "stage": "8", "name": "Storm", "score": "w1", "rankreward": "1;best"}},
        "new_wk_person_reward": {
          "m1": {"id": "11", "type": "1", "stage": "3", "castle_min": "1", "castle_max": "40", "target": "500",
                 "reward": "chest", "name": "Third", "value": "900"},
          "m2": {"id": "12", "type": "1", "stage": "3", "castle_min": "1", "castle_max": "40", "target": "100",
                 "reward": "chest", "name": "First", "value": "900"},
          "m3": {"id": "13", "type": "1", "stage": "3", "castle_min": "33", "castle_max": "33", "target": "300",
                 "reward": "chest", "name": "Second", "value": "1900", "science_quest": "s5;4"},
          "m4": {"id": "14", "type": "1", "stage": "3", "castle_min": "1", "castle_max": "32", "target": "5"},
          "m5": {"id": "15", "type": "1", "stage": "8", "castle_min": "1", "castle_max": "40", "target": "50"},
          "a1": {"id": "21", "type": "2", "stage": "3", "castle_min": "1", "castle_max": "40", "target": "1000",
                 "reward": "chest", "name": "Together", "value": "10"},
          "a2": {"id": "22", "type": "2", "stage": "8", "castle_min": "1", "castle_max": "40", "target": "1000"}}}})");
  }

  static FortressController& expedition() { return FortressController::getInstance(); }

  /// What the server tells of it, with whatever else is given.
  static Value state(int stage, const char* more = "{}") {
    // The opponent stands first, and numbers come both as text and as numbers, so that readers
    // have to cope with either.
    Value told = json(R"({"score": 150, "alliancescore": 400, "count": 2, "rank": 12, "rewardlist": [],
      "kingdominfolist": [{"serverid": "9", "score": 2000000000, "name": "North", "banner": ""},
                          {"serverid": 7, "score": "250000000", "name": "Home", "banner": "DE"}]})");
    told.set("state", stage);
    // These entries are set last and therefore replace the defaults of the same name, such as the
    // score.
    for (const auto& [name, value] : json(more).entries()) told.set(name, value);
    return told;
  }
};

}  // namespace kingdom
