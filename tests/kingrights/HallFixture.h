/*
 * Sets up the data, layouts and server answers that the tests of the hall share. The constructor
 * fills the game before a test body starts; enter() then brings the player in and delivers a first
 * state. After that a test plays the server itself, with answer() for a reply and refuseHall() for
 * an error, and looks at what was sent or hinted.
 */
#pragma once

#include "GameFixture.h"

namespace kingdom {

/// A kingdom's hall with some skills, in a game that has told how they stand.
class HallTest : public GameTest {
 protected:
  // Counted in seconds, while the server's times are in milliseconds: in(60) gives
  // 1,700,000,060,000.
  static constexpr std::int64_t now = 1'700'000'000;
  /// A time of the server's, so many seconds from now.
  static std::int64_t in(std::int64_t seconds) { return (now + seconds) * 1000; }

  HallTest() {
    // Entries of the hall are a skill's id and a flag, as in "1501011_0", parted by semicolons.
    // The tests rely on these numbers: "cd" and "effectTime" count minutes, so skill 13 shows
    // 00:10:00 and 00:30:00. Texts that are not listed here show up as their own number, which
    // many expectations use.
    game.data = json(R"({
      "player": {"uid": "7", "name": "Ann", "officer": "", "selfServerId": 7},
      "texts": {"101": "Sowing", "102": "Theft", "103": "Feast", "104": "Mourning", "105": "Wall", "106": "Banish",
                "107": "Find", "108": "Harvest", "109": "Gifts", "110": "Oath", "146022": "Stolen: {0}",
                "146369": "Give {0}", "146346": "Not now", "108104": "Place {0}", "170042": "none",
                "146373": "Again in {0}", "146335": "{0} ends {1}", "146350": "Move {0}?", "105249": "Level "},
      "rows": {"216000": {"name": "King"}, "216001": {"name": "Duke"}},
      "login": {"dataConfig": {"kingdomskill": {
        "k1": "11_1;1501011_0", "k2": "13_1;14_1;15_1;16_1;17_1;19_1;25_1", "k3": "3_1", "k4": "1503008_1", "k5": "4_1",
        "k8": 50, "k9": 300}}},
      "groups": {"kingdomskill": {
        "11": {"name": "101", "skillCategory": "1", "privilige": "0", "costMaterial": "100;200;300", "effectType": "1",
               "effectValue": "5"},
        "1501011": {"name": "102", "skillCategory": "3", "privilige": "0", "costMaterial": "100", "effectType": "3"},
        "13": {"name": "103", "skillCategory": "2", "privilige": "0", "costMaterial": "100", "cd": "10",
               "effectTime": "30", "releaseTimes": "3"},
        "14": {"name": "104", "skillCategory": "2", "privilige": "216000;216001", "costMaterial": "50"},
        "15": {"name": "105", "skillCategory": "3", "privilige": "0", "costMaterial": "1000", "needToRelease": "10;50",
               "effectTime": "60"},
        "16": {"name": "106", "skillCategory": "3", "privilige": "0", "costMaterial": "10", "effectType": "12"},
        "17": {"name": "107", "skillCategory": "3", "privilige": "0", "costMaterial": "10", "effectType": "16", "cd": "5"},
        "1503008": {"name": "108", "skillCategory": "3", "privilige": "0", "effectType": "17"},
        "19": {"name": "109", "skillCategory": "3", "privilige": "0", "effectType": "19"},
        "25": {"name": "110", "skillCategory": "3", "privilige": "0", "effectType": "25", "effectValue": "3;4"}
      }}
    })");
    place("KingRightsSkillLuaView", "m_NodeList", {0, 100}, {640, 600});
    layouts["KingRightsLuaCell"].size = Size{640, 160};
    place("KingRightsLuaCell", "m_nodeBar", {0, 0}, {300, 20});
    place("KingRightsNewTipLuaView", "m_clickArea", {20, 0}, {600, 800});
    place("KingRightsNewTipLuaView", "m_nodeBar", {0, 0}, {300, 20});
    for (const char* button : {"m_use1Btn", "m_use2Btn"})
      layouts["KingRightsNewTipLuaView"].places[button].parent = "m_nodeWithBar";
  }

  /// The player comes home, and the server tells of the hall.
  void enter(Value state = Value::dictionary()) {
    // The event comes before the answer, as the answer belongs to the question that the hall asks
    // on entering. Amounts that the test leaves out become 1000 for "pm" and 2000 for "km",
    // written into the dictionary that was passed.
    fire("on_Imperial_enter");
    if (!state.has("pm")) state.set("pm", 1000);
    if (!state.has("km")) state.set("km", 2000);
    answer("skill.state.get", state);
  }
  /// How the server tells of a skill.
  static Value record(const std::string& id, const Value& fields) {
    // Copying a Value shares its dictionary, so without copy() the "sid" would end up in the
    // caller's fields, which some tests use again.
    Value all = fields.copy();
    all.set("sid", id);
    return Value::list({all});
  }
  /// The game brings answers of the hall by their names.
  void answer(const std::string& command, const Value& params = Value::dictionary()) {
    layer->call("backCMD", params, command, "");
  }
  void refuseHall(const std::string& command) { layer->call("backCMDError", command, "", Value{{"errorCode", "E1"}}); }
  // Counts from the start of the test, also across a logout, so tests compare with a running
  // total.
  std::size_t sentCount(std::string_view command) const {
    return static_cast<std::size_t>(
        std::ranges::count(game.server.sent, command, [](const auto& sent) { return sent.name; }));
  }
  std::string lastHint() const { return game.hints.empty() ? "" : game.hints.back(); }
};

}  // namespace kingdom
