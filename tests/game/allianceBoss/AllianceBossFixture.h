/*
 * Sets up the world that the alliance boss tests share: rules, bosses, the player's rank and
 * items, and the places of nodes that are to be touched. The clock starts at a fixed Friday, on
 * which the ogres are open and the witches closed. Tests derive from the fixture and use its
 * helper to deliver the server's pushes.
 */
#pragma once

#include "GameFixture.h"
#include "game/allianceBoss/AllianceBossController.h"

namespace kingdom {

/// Ogres of levels 1 to 3 that cost 10 to 30, and a witch that comes on Sundays. An alliance may summon two a day, by
/// members of rank 3.
class AllianceBossTest : public GameTest {
 protected:
  AllianceBossTest() {
    // Bosses and groups are listed out of order on purpose of the checks: b3 stands before b1, and
    // group "10" before "9", as it also would if sorted as text. The screen is expected to begin
    // with ogres of level 1.
    game.data = json(R"({
      "scene": 1,
      "world": {"selfPoint": [400, 200], "lastInputX": -1, "lastInputY": 30},
      "player": {"allianceInfo": {"rank": 3}, "selfServerId": 7, "currentServerId": 7},
      "items": {"900": {"count": 8}},
      "rows": {"alliance_boss": {"item": "900", "most": "2", "rank": "3"}},
      "groups": {
        "alliance_boss_group": {"10": {"name": "witches", "days": "6;7"}, "9": {"name": "ogres", "description": "slow", "days": ""}},
        "alliance_boss": {
          "b3": {"group": "9", "level": "3", "cost": "30", "reward": "r3"},
          "b1": {"group": "9", "level": "1", "cost": "10", "reward": "r1"},
          "b2": {"group": "9", "level": "2", "cost": "20", "reward": "r2"},
          "w1": {"group": "10", "level": "1", "cost": "10"}
        }
      }
    })");
    for (const char* view : {"AllianceBossView", "AllianceBossTopView"}) {
      place(view, "m_iconListNode", {0, 640}, {640, 160});
      place(view, "m_listNode", {0, 0}, {640, 630});
    }
    layouts["AllianceBossIcon"].places["m_touchNode"].size = Size{190, 160};
    layouts["AllianceBossCell"].places["m_mainNode"].size = Size{640, 150};
    place("AllianceBossCell", "m_awardButton", {600, 160}, {40, 40});
    layouts["AllianceBossCell"].places["m_numLabel"].parent = "m_numNode";
    layouts["AllianceBossCell"].places["m_timeLabel"].parent = "m_timeNode";
    for (const char* label : {"m_numLabel", "m_allianceLabel", "m_timeLabelRank"})
      layouts["AllianceBossTopCell"].places[label].parent = "m_nodeRankRoot";
    layouts["AllianceBossTopCell"].places["m_lvLabel"].parent = "m_Node2";
    for (const char* area : {"m_subArea", "m_addArea"}) layouts["SelectLuaView"].places[area].size = Size{};
    game.clocks.set(friday);
  }
  // In seconds since the Unix epoch. It is 19678 whole days, so midnight UTC, and as day 0 was a
  // Thursday and 19678 = 7 * 2811 + 1, it is a Friday. Adding 86400 gives Saturday, day 6 in the
  // list of the witches.
  static constexpr std::int64_t friday = 1700179200;

  /// What the server tells of the alliance's bosses.
  void tell(const char* state) { layer->onPushBaseEvent("push.al.boss", json(state)); }
};

}  // namespace kingdom
