/*
 * Sets up a game with known pieces, talents and gold, and stands in for the server's answers about
 * presets. Tests open the presets with a list of their choice, act, and read one wearer's entry
 * from the last request. Prices and points expected in the tests follow from the numbers here, so
 * changing one shifts them.
 */
#pragma once

#include "../hero/HeroFixture.h"

namespace kingdom {

/// The lord and Wulf (53501) with three pieces, of which Wulf wears the bow, and presets that the server knows.
class PresetTest : public HeroTest {
 protected:
  PresetTest() {
    // Axe and bow share site 0, so a wearer who gets one has to give up the other.
    game.data.set("ownEquipment", json(R"({
      "axe": {"name": "Axe", "site": 0, "level": 1, "equipId": "1"},
      "bow": {"name": "Bow", "site": 0, "level": 1, "equipId": "2", "wearer": "53501"},
      "cap": {"name": "Cap", "site": 1, "level": 1, "equipId": "3"},
      "all": {"name": "Banner", "site": 1, "universal": 1}})"));
    game.data.set("wornEquipment", json(R"({"53501": {"0": "bow"}})"));
    game.data.set("lord", json(R"({"uuid": "l", "curMapIdx": 0, "ability": ["50000"], "levels": {"0": {"600": 2}}})"));
    Value(game.data["groups"])
        .set("ab", json(R"({"50000": {"name": "War", "description": "Fight", "skill": "600|601", "position": "1;4|2;4",
                                      "relation": "601|"}})"));
    // The endowment of 5 and the skillPoint of 1 make the lord's six talent points.
    game.data.set("rows", json(R"({"600": {"max_lv": "3"}, "601": {"max_lv": "1"}, "100109": {"endowment": "5"}})"));
    game.data.set("player", json(R"({"name": "Ann", "level": 9, "skillPoint": 1, "gold": 3000})"));
    logIn(R"({"generallist": [{"id": 53501, "level": 5, "state": 1, "talentpoint": 4,
                               "talent": [{"id": "87001", "level": 1}]}]})");
  }

  // The list holds presets, and each preset is a list of entries; preset 1 is the first.
  void openPresets(const char* list) {
    fire("openQuickEquipView");
    reply("useronkey.get", {{"list", json(list)}});
  }
  /// What the last save has told of somebody.
  Value saved(const std::string& wearer) const {
    // Looks only at the latest request, so call it before anything else is sent.
    const Value list = lastSent()["list"];
    for (const auto& entry : list.items()) {
      if (entry["id"].text() == wearer) return entry;
    }
    return {};
  }
};

}  // namespace kingdom
