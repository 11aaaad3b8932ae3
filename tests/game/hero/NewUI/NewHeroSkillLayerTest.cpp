/*
 * Opens the skill panel of one hero in a simulated game and checks what a player reads and what is
 * sent. The constructor lays out the table and rows, open() logs in with one skill in a chosen
 * hero state, and the tests then move time, drag or tap.
 */
#include "../HeroFixture.h"

namespace kingdom {
namespace {

/// Wulf has learnt a skill and can learn a second.
class NewHeroSkillLayerTest : public HeroTest {
 protected:
  NewHeroSkillLayerTest() {
    // Skill 93 belongs to another hero and must not appear in the list.
    Value(game.data["groups"]).set("general_skill", json(R"({
      "91": {"id": "91", "type": "1", "general": "53501", "name": "Charge", "learn_lv": "3"},
      "92": {"id": "92", "type": "1", "general": "53501", "name": "Ambush", "learn_lv": "30"},
      "93": {"id": "93", "type": "1", "general": "53502", "name": "Song"}})"));
    place("HeroSkillLayer", "m_infoList", {0, 0}, {640, 700});
    layouts["HeroSkillLayerCell"].size = Size{640, 125};
    // The buttons share one spot of the row, so a tap there meets whichever is shown.
    for (const char* button : {"spr_green", "spr_yellow", "spr_gray"})
      place("HeroSkillLayerCell", button, {540, 60}, {80, 60});
  }
  void open(const char* skill, const char* state = "1") {
    logIn((R"({"generallist": [{"id": 53501, "level": 5, "state": )" + std::string(state) + R"(, "skillInfo": [)" +
           skill + "]}]}")
              .c_str());
    openPanel("game.hero.NewUI.NewHeroSkillLayer", {{"heroId", "53501"}});
  }
};

TEST_F(NewHeroSkillLayerTest, ASkillRunsThenCoolsDownAndCanBeUsedAgain) {
  // The times are milliseconds: 2 and 5 seconds after the start. After 3 seconds 2 remain until
  // endTime, and after 6 both have passed.
  open(R"({"skillId": "91", "state": 1, "actTime": 1700000002000, "endTime": 1700000005000})");
  EXPECT_EQ(player.text("m_timeTxt"), "169629\n00:00:02");
  EXPECT_TRUE(player.find("particle/HeroSkill_0"));
  engine.run(3);
  EXPECT_EQ(player.text("m_timeTxt"), "169630\n00:00:02");
  engine.run(3);
  EXPECT_EQ(player.text("txt_btnLabel"), "169631");
  player.drag("spr_green", {0, 150});
  EXPECT_EQ(sent(), "") << "the finger only scrolls";
  player.tap("spr_green");
  // The refresh rebuilds the row while the first request is unanswered, and the second tap must
  // still send nothing.
  CCSafeNotificationCenter::postNotification("hero_info_refresh");
  player.tap("spr_green");
  EXPECT_EQ(sent(), "newgeneral.skilluse") << "also after the row was made anew";
}

TEST_F(NewHeroSkillLayerTest, CapturedHeroesUseNothing) {
  open(R"({"skillId": "91", "state": 0, "endTime": 1800000000000})", "4");
  player.tap("spr_green");
  EXPECT_EQ(game.hints, std::vector<std::string>{"169734"});
  EXPECT_EQ(sent(), "");
  EXPECT_TRUE(player.find("Ambush 169771(30)"));
  EXPECT_ANY_THROW(player.find("Song"));
}

TEST_F(NewHeroSkillLayerTest, AHeroToRecruitHasNoLevelYet) {
  // Even the lowest level is shown as a demand while the hero is not owned.
  Value(game.data["groups"]["general_skill"]["91"]).set("learn_lv", "1");
  logIn();
  openPanel("game.hero.NewUI.NewHeroSkillLayer", {{"heroId", "53501"}});
  EXPECT_TRUE(player.find("Charge 169771(1)"));
}

}  // namespace
}  // namespace kingdom
