/*
 * Supplies the skills, experience table, slots and layouts shared by the tests of the skill
 * windows, on top of the dragon from DragonTest. The constructor writes them into the game's data
 * before a window opens, and tests then change single rows or take a skill away with lose(). Many
 * expected numbers in those tests are worked out from the values here, so a change to one of them
 * can break several tests.
 */
#pragma once

#include "engine/LayoutReader.h"
#include "game/NewDragon/DragonFixture.h"

namespace kingdom {

/// The fire dragon wears a claw and, in a slot that is still locked, a bite. The player has more skills, and some are
/// to get. Half the experience of a consumed skill is passed on.
class SkillsTest : public DragonTest {
 protected:
  SkillsTest() {
    // A Value made from another shares its content, so set() on this temporary reaches the game's
    // data.
    Value(game.data["groups"])
        .set("dragon_skill", json(R"({
      "claw": {"name": "Claw", "quality": "2", "desc": "Attack", "desc_num": "10|20", "base_add": "2|3",
               "init_lv": "1", "maxlv": "5", "skill_learn_object": "all"},
      "bite": {"name": "Bite", "quality": "3", "maxlv": "5", "skill_learn_object": "all"},
      "hide": {"name": "Hide", "quality": "2", "maxlv": "5", "skill_learn_object": "all", "learn_gold": "30"},
      "tail": {"name": "Tail", "quality": "1", "maxlv": "5", "skill_learn_object": "all"},
      "roar": {"name": "Roar", "quality": "4", "maxlv": "1", "skill_learn_object": "all"},
      "chill": {"name": "Chill", "quality": "1", "desc": "Cold", "desc_num": "7", "born_dragon": "ice",
                "get_staff": "601"},
      "dive": {"name": "Dive", "quality": "2", "get_staff": "601"},
      "gone": {"name": "Gone", "isOn": "0"}
    })"))
        .set("dragon_skill_exp", json(R"({
      "1": {"quality": "2", "level": "1", "exp": "100"}, "2": {"quality": "2", "level": "2", "exp": "200"},
      "3": {"quality": "2", "level": "3", "exp": "300"}
    })"));
    // The first slot takes skills up to quality 3, the second up to quality 2.
    Value(row("dragon_base", "fire")).set("skill_slot_quality", "3|2");
    // The first two have an owner and a slot; the three without an owner are idle and can be fed
    // to another skill or put in its place.
    Value(game.data["login"]).set("petdragonSkillList", json(R"([
      {"uuid": "s1", "skillId": "claw", "level": 1, "exp": 20, "ownerId": "fire", "index": 0},
      {"uuid": "s2", "skillId": "bite", "level": 1, "ownerId": "fire", "index": 1},
      {"uuid": "s3", "skillId": "hide", "level": 2, "totalExp": 100},
      {"uuid": "s4", "skillId": "tail", "level": 1, "totalExp": 100},
      {"uuid": "s5", "skillId": "roar", "level": 1, "totalExp": 700}
    ])"));
    // The 0.5 at index 12 is the share passed on: Hide with 100 in total gives 50, Roar with 700
    // gives 350.
    game.data.set("dragonDataConfig", json("[0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0.5]"));
    game.data.set("switches", json(R"({"dragon_skill_levelup": true, "dragon_skill_learn": true})"));
    // Rows of 113 in a list of 600 show about five skills at once, so tests drag the list to reach
    // the last ones.
    layouts.configure(json(R"({
      "DragonSkillView": {"nodes": {"m_skillInfoList": {"at": [0, 640], "size": [640, 180]},
                                    "m_infoList": {"at": [0, 40], "size": [640, 600]}}},
      "DragonSkillNodeWithUp": {"size": [120, 180], "nodes": {"m_up": {"at": [60, 30], "size": [60, 60]},
                                                              "m_touchNode": {"at": [0, 60], "size": [120, 120]}}},
      "DragonSkillNode": {"size": [120, 130]},
      "DragonPreviewCell_New": {"size": [150, 150]},
      "DragonUpgradeSkillCell": {"size": [520, 85]},
      "DragonSkillCell": {"size": [640, 113]}
    })"));
  }

  /// The player no longer has a skill.
  void lose(std::string_view uuid) {
    Value left = Value::list();
    for (const Value& skill : game.data["login"]["petdragonSkillList"].items()) {
      if (skill["uuid"].text() != uuid) left.add(skill);
    }
    Value(game.data["login"]).set("petdragonSkillList", left);
    // The new list has to be in place before this, as open windows read it again when they are
    // told.
    game.notifications.post("dragonSkill_refresh_view");
  }
};

}  // namespace kingdom
