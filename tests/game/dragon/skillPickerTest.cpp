/*
 * Tests the two windows in which a player picks from idle skills: one feeds them to a worn skill,
 * the other puts one of them in its place. The first tests check the texts and level sums that the
 * windows rely on; the others tap skills by title, press the button and compare the call to
 * DragonController. Both windows share one rule: while a change of skills is under way, no other
 * may be sent.
 */
#include "CommonLib/askGame.h"
#include "SkillsFixture.h"
#include "game/dragon/wornSkills.h"

namespace kingdom {
namespace {

using SkillPickerTest = SkillsTest;

TEST_F(SkillPickerTest, TextsCountWithTheLevel) {
  EXPECT_EQ(numberedSkillText("claw", 1), "Attack(10, 20)");
  // Three levels above the first add 3 * 2 to 10 and 3 * 3 to 20. With a single addition of 2,
  // both numbers grow by 6.
  EXPECT_EQ(numberedSkillText("claw", 4), "Attack(16, 29)");
  Value(row("dragon_skill", "claw")).set("base_add", "2");
  EXPECT_EQ(numberedSkillText("claw", 4), "Attack(16, 26)") << "one addition holds for all";
}

TEST_F(SkillPickerTest, ALevelIsReachedWhenItsExperienceIsThere) {
  DragonSkill claw{.level = 1, .maxLevel = 5, .quality = 2};
  // The steps of 100, 200 and 300 add up to 100, 300 and 600. There is no row for a step beyond
  // level 4, so even 9999 stops there, below the highest level of 5.
  for (const auto& [exp, level] : std::map<double, int>{{99, 1}, {100, 2}, {299, 2}, {300, 3}, {9999, 4}})
    EXPECT_EQ(levelReached(claw, exp), level) << exp;
  claw.maxLevel = 3;
  EXPECT_EQ(levelReached(claw, 9999), 3);
}

TEST_F(SkillPickerTest, SkillsAreFedUntilThereIsEnough) {
  openWindow("game.dragon.DragonUpgradeSkillView", {{"skillUuid", "s1"}, {"dragonUuid", "d1"}});
  EXPECT_TRUE(shows("Attack(12, 23)")) << "the next level";
  const auto progress = [&](const char* tapped) {
    player.tap(tapped);
    return player.text("m_progressTxt");
  };
  // Nothing is chosen yet, so this must not send anything; the check for no calls further down
  // covers it.
  player.tap("m_upgradeBtn");
  // Claw starts with 20 and needs 100. Hide and Tail add 50 each, which makes 70 and then 120.
  EXPECT_EQ(progress("Hide Lv.2"), "70/100");
  EXPECT_EQ(progress("Tail Lv.1"), "120/100");
  EXPECT_EQ(player.text("m_tipsTxt"), "165041(2)");
  // There is already enough, so Roar is refused and the number stays. Once Tail is taken back,
  // Roar adds 350 to 70.
  EXPECT_EQ(progress("Roar Lv.1"), "120/100");
  EXPECT_EQ(game.hints.back(), "164835");
  EXPECT_EQ(progress("Tail Lv.1"), "70/100");
  EXPECT_EQ(progress("Roar Lv.1"), "420/100");
  // A chosen skill that disappears leaves the sum too: 420 - 50 = 370. It must also be missing
  // from the call below.
  lose("s3");
  EXPECT_EQ(player.text("m_progressTxt"), "370/100");
  player.tap("m_upgradeBtn");
  EXPECT_TRUE(game.callsOf("DragonController", "upgradeDragonSkill").empty()) << "a precious skill is asked for";
  game.dialogs.answer(true);
  EXPECT_EQ(asked("DragonController", "upgradeDragonSkill"), json(R"(["s1", ["s5"]])"));
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(SkillPickerTest, AnotherSkillTakesTheSlotWhenTheSlotTakesIt) {
  openWindow("game.dragon.DragonChangeSkillView", {{"skillUuid", "s1"}, {"dragonUuid", "d1"}});
  // No skill is chosen, so the tap must do nothing: the single call expected at the end is that of
  // the last tap.
  player.tap("m_replaceBtn");
  player.tap("Roar Lv.1");
  EXPECT_EQ(game.hints.back(), "165255") << "the slot takes quality 3";
  player.tap("Hide Lv.2");
  EXPECT_EQ(player.text("m_inBtnGoldNum"), "30");
  player.tap("Hide Lv.2");
  EXPECT_EQ(player.text("m_skillNameTxt1"), "164861") << "a second tap takes the choice back";
  player.tap("Hide Lv.2");
  // Choosing Tail replaces the choice of Hide, since one slot takes one skill.
  player.tap("Tail Lv.1");
  EXPECT_EQ(player.text("m_skillNameTxt1"), "Tail Lv.1");
  player.tap("m_replaceBtn");
  // The call names the worn skill, the one that takes its place and the dragon.
  EXPECT_EQ(game.callsOf("DragonController", "replaceDragonSkill"), std::vector{json(R"(["s1", "s4", "d1"])")});
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(SkillPickerTest, AWindowStaysWhileTheGameStillChangesSkills) {
  openWindow("game.dragon.DragonUpgradeSkillView", {{"skillUuid", "s1"}, {"dragonUuid", "d1"}});
  player.tap("Tail Lv.1");
  // This change is still under way when the next window opens. The first tap on its button is
  // therefore ignored, and the one after the tick goes through.
  player.tap("m_upgradeBtn");
  openWindow("game.dragon.DragonChangeSkillView", {{"skillUuid", "s1"}, {"dragonUuid", "d1"}});
  player.tap("Hide Lv.2");
  player.tap("m_replaceBtn");
  EXPECT_EQ(game.popups.size(), 1u);
  player.tick(1);
  player.tap("m_replaceBtn");
  EXPECT_EQ(game.popups.size(), 0u);
  EXPECT_EQ(game.callsOf("DragonController", "replaceDragonSkill").size(), 1u);
}

TEST_F(SkillPickerTest, TheButtonIsOnAgainWhenNothingIsHeardOfTheLastChange) {
  const std::pair<const char*, const char*> windows[] = {{"game.dragon.DragonUpgradeSkillView", "m_upgradeBtn"},
                                                         {"game.dragon.DragonChangeSkillView", "m_replaceBtn"}};
  for (const auto& [path, button] : windows) {
    // A change is announced that nothing ever answers. The button is off although a skill is
    // chosen, and 16 seconds are enough for the wait to be given up.
    askGame({.thing = DragonController::skillChange}, [] {});
    openWindow(path, {{"skillUuid", "s1"}, {"dragonUuid", "d1"}});
    player.tap("Hide Lv.2");
    EXPECT_FALSE(player.isEnabled(button));
    player.tick(16);
    EXPECT_TRUE(player.isEnabled(button));
  }
}

TEST_F(SkillPickerTest, SkillsThatWentUnderAnotherScreenAreNoLongerOffered) {
  const struct {
    const char* window;
    const char* uuid;
    // The second case needs another skill, because s3 is already lost when it begins.
    const char* title;
  } cases[] = {{"game.dragon.DragonUpgradeSkillView", "s3", "Hide Lv.2"},
               {"game.dragon.DragonChangeSkillView", "s4", "Tail Lv.1"}};
  for (const auto& c : cases) {
    openWindow(c.window, {{"skillUuid", "s1"}, {"dragonUuid", "d1"}});
    EXPECT_TRUE(shows(c.title));
    openPanel("game.sample.SampleMainView");
    // The picker is covered while the skill goes, so it has to be up to date when the screen above
    // it closes.
    lose(c.uuid);
    game.popups.removeLast();
    EXPECT_FALSE(shows(c.title)) << c.window;
  }
}

TEST_F(SkillPickerTest, TheGameTellsWhoCanLearnASkill) {
  // Where a skill has "belongs", that list decides: Hide may be learned by all but lacks fire,
  // while Tail names ice as its learner and has fire in the list.
  Value(row("dragon_skill", "hide")).set("belongs", "ice|sea");
  Value(row("dragon_skill", "tail")).set("skill_learn_object", "ice").set("belongs", "ice|fire");
  openWindow("game.dragon.DragonChangeSkillView", {{"skillUuid", "s1"}, {"dragonUuid", "d1"}});
  EXPECT_FALSE(shows("Hide Lv.2"));
  EXPECT_TRUE(shows("Tail Lv.1"));
}

TEST_F(SkillPickerTest, ADragonWearsOneSpecialSkill) {
  // Bite is worn, so a second special skill cannot take Claw's slot. It can take Bite's own, as
  // the dragon then still has one.
  for (const char* special : {"bite", "tail"}) Value(row("dragon_skill", special)).set("type", "2");
  openWindow("game.dragon.DragonChangeSkillView", {{"skillUuid", "s1"}, {"dragonUuid", "d1"}});
  player.tap("Tail Lv.1");
  EXPECT_EQ(game.hints.back(), "164830");
  game.popups.removeAll();
  openWindow("game.dragon.DragonChangeSkillView", {{"skillUuid", "s2"}, {"dragonUuid", "d1"}});
  player.tap("Tail Lv.1");
  EXPECT_EQ(player.text("m_skillNameTxt1"), "Tail Lv.1") << "in the place of the special one";
}

}  // namespace
}  // namespace kingdom
