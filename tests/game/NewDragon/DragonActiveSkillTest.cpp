/*
 * Checks how a dragon's active skill is unlocked, fed, raised and used. The fixture writes three
 * skills into the game's tables, and most tests work them through the panel of dragon "d1". A tap
 * sends a request, and nothing is gained until reply() delivers new skill data, while refuse()
 * only gives the button back. The manager keeps the skills between calls, so some tests load it
 * directly with initData and then look at the panel or at the effect that other code would read.
 */
#include "DragonFixture.h"
#include "engine/Control.h"
#include "engine/LayoutReader.h"
#include "game/NewDragon/DragonActiveSkillManager.h"
#include "screen/items.h"

namespace kingdom {
namespace {

TEST(DragonActiveSkillFeedTest, NoMoreItemsThanTheLevelTakesOrThePlayerHas) {
  const DragonActiveSkill skill{.exp = 350, .need = 1000};
  // The skill lacks 650 experience. At 100 an item that takes 6.5, rounded up to 7, so two items
  // are all used and nine are cut to seven.
  EXPECT_EQ(itemsToFeed(skill, 100, 2), 2);
  EXPECT_EQ(itemsToFeed(skill, 100, 9), 7);
  // An item that gives no experience must yield zero rather than a division by zero.
  EXPECT_EQ(itemsToFeed(skill, 0, 9), 0);
  EXPECT_EQ(itemsToFeed({.exp = 1000, .need = 1000}, 100, 9), 0);
}

/// Fire dragons breathe from their second level on and fly from the first.
class DragonActiveSkillTest : public DragonTest {
 protected:
  DragonActiveSkillTest() {
    // In "base" the effect's number stands before its value: 77 starts at 10 and grows by
    // "base_add", 5 for each level above the first. "level_exp" and "level_item" hold one entry
    // per step, so the step from level 1 takes 1000 experience and the one from level 2 takes
    // none.
    Value(game.data["groups"]).set("dragon_talentskill", json(R"({
      "4906101": {"born_dragon": "fire", "name": "Breath", "desc": "Burns", "init_lv": "1", "maxlv": "3",
                  "base": "77;10", "base_add": "5", "unlock_lv": "2", "unlock_item": "501;2",
                  "level_exp": "1000|0", "level_item": "502|503"},
      "4906102": {"born_dragon": "fire", "name": "Flight", "init_lv": "1", "maxlv": "1", "unlock_lv": "1",
                  "unlock_item": "999;1"},
      "4906103": {"born_dragon": "ice", "name": "Frost", "init_lv": "1", "maxlv": "1", "unlock_lv": "1"}
    })"));
    // This is the experience that one item gives. It replaces the fixture's 5, so that the 650
    // still missing in the feeding test take seven items.
    Value(game.data["items"]["502"]).set("para2", "100");
    layouts["DragonTalentUnlockCell"].size = Size{110, 110};
    auto& places = layouts["DragonTalentUnlockView"].places;
    for (const char* button : {"m_get1Btn", "m_get2Btn", "m_lockButton"}) places[button].parent = "m_unlockNode";
    for (const char* area : {"m_subArea", "m_addArea"}) layouts["SelectLuaView"].places[area].size = Size{};
    places["m_addExp1Btn"].parent = "m_upItemNode1";
    places["m_addExp2Btn"].parent = "m_upItemNode2";
  }
  void open() { openPanel("game.NewDragon.DragonActiveSkillView", {{"uuid", "d1"}}); }
  DragonActiveSkillManager& skills() { return DragonActiveSkillManager::getInstance(); }
};

TEST_F(DragonActiveSkillTest, ADragonOfTheRightLevelUnlocksItForItems) {
  open();
  // The order follows the unlock level and not the id: Flight needs level 1 and Breath level 2,
  // though Breath has the lower id.
  EXPECT_EQ(player.text("m_title1Label"), "Flight") << "it comes first";
  player.tap("m_lockButton");
  EXPECT_EQ(game.hints, std::vector<std::string>{"5000171"}) << "nobody has an item that the game does not know";
  player.tap("m_bgSprite#2");
  EXPECT_EQ(player.text("m_title1Label"), "Breath");
  EXPECT_EQ(player.text("m_detail1Label"), "Burns(10)");
  // The dragon is at level 1 of the 2 required, and the player holds none of the two items.
  EXPECT_EQ(player.text("m_num1Label") + " " + player.text("m_num2Label"), "1/2 0/2");
  player.tap("m_lockButton");
  // At level 2 the first condition is met, so the hint changes from the one about the level to the
  // one about the items.
  change("d1", "itemId", "fire2");
  player.tap("m_lockButton");
  EXPECT_EQ(game.hints, (std::vector<std::string>{"5000171", "E100171", "5000171"}));

  setCount("501", 2);
  // setCount changes the data alone; the panel reads the new count when this notification arrives.
  game.notifications.post("msg.tool.change");
  EXPECT_EQ(player.text("m_num2Label"), "2/2");
  player.tap("m_lockButton");
  // The button stays disabled from the request to its answer, which keeps a second tap from
  // sending it twice. A refusal must enable it again, or the player could not retry.
  EXPECT_FALSE(player.isEnabled("m_lockButton"));
  refuse("petdragon.active.unlock", "E1");
  EXPECT_TRUE(player.isEnabled("m_lockButton"));
  player.tap("m_lockButton");
  reply("petdragon.active.unlock", json(R"({"dragonActiveSkills": [{"skillId": "4906101", "level": 1}],
                                            "item": {"itemId": "501", "count": 0}})"));
  EXPECT_EQ(player.text("m_levelLabel"), "Lv.1");
  EXPECT_EQ(itemCount("501"), 0);
}

TEST_F(DragonActiveSkillTest, TheWayToMoreLevelsLeavesItAlsoWhenThereAreNone) {
  // Both fire skills now need level 9, while "fire2" has no level after it. The way to more levels
  // can then only give the hint, and the skill layer must close all the same.
  for (const char* skill : {"4906101", "4906102"}) Value(row("dragon_talentskill", skill)).set("unlock_lv", "9");
  change("d1", "itemId", "fire2");
  openPanel("game.NewDragon.DragonCave_New", {{"uuid", "d1"}, {"layer", "game.NewDragon.DragonActiveSkillView"}});
  player.tap("m_get1Btn");
  EXPECT_EQ(game.hints, std::vector<std::string>{"164504"});
  EXPECT_THROW(player.find("m_get1Btn"), Error);
}

TEST_F(DragonActiveSkillTest, ItemsRaiseItUpToItsHighestLevel) {
  skills().initData(json(R"({"dragonActiveSkills": [{"skillId": "4906101", "level": 1, "exp": 350}]})"));
  setCount("502", 9);
  open();
  player.tap("m_bgSprite#2");
  EXPECT_EQ(player.text("m_expTxt"), "350/1,000");
  EXPECT_EQ(player.text("m_nextDetail2Label"), "Burns(15)");
  player.tap("m_addExp1Btn");
  // Nine items are held, but seven fill the bar, so seven is the limit offered. The number starts
  // at one, as the request below shows.
  EXPECT_EQ(player.text("m_numMaxText"), "/7");
  player.tap("m_useBtn");
  EXPECT_FALSE(player.isEnabled("m_addExp1Btn"));
  EXPECT_EQ(lastSent(), json(R"({"skillId": "4906101", "itemId": "502", "num": 1})"));
  reply("petdragon.active.feed", json(R"({"dragonActiveSkills": [{"skillId": "4906101", "level": 2}]})"));
  // Level 2 has a requirement of zero. The bar is expected to be full, so its scale must not come
  // from dividing by that zero.
  EXPECT_EQ(player.find("m_expProgress")->getScaleX(), 1) << "the next level takes nothing";
  // Level 3 equals "maxlv". initData replaces the data, and the notification with the skill's id
  // makes the open panel show it, after which feeding is out of reach.
  skills().initData(json(R"({"dragonActiveSkills": [{"skillId": "4906101", "level": 3}]})"));
  game.notifications.post(DragonActiveSkillManager::feedBack, "4906101");
  EXPECT_EQ(player.text("m_expTxt"), "121987");
  EXPECT_THROW(player.tap("m_addExp1Btn"), Error);
}

TEST_F(DragonActiveSkillTest, ItGivesItsEffectWhileItRuns) {
  const auto effect = [] { return callGlobal("getInLuaEffectValueByNum", Arguments::of(77)).number(); };
  EXPECT_EQ(effect(), 0);
  EXPECT_EQ(skills().getOwnDragonActiveSkillIds(), (std::vector<std::string>{"4906102", "4906101"}))
      << "the ice dragon is still in its egg";
  DragonActiveSkillManager::startUseSkill("4906101");
  // Both times are in milliseconds. The clock starts at second 1700000000, so the skill acts for
  // 10 seconds and cools down until second 20; after the 11 seconds run below it has stopped but
  // is still cooling down.
  reply("petdragon.active.use", json(R"({"dragonActiveSkills": [{"skillId": "4906101", "level": 2,
                                         "actEndTime": 1700000010000, "cdEndTime": 1700000020000}]})"));
  EXPECT_EQ(posted(DragonActiveSkillManager::useBack), json(R"(["4906101"])"));
  // Level 2 gives 10 + 5.
  EXPECT_EQ(effect(), 15);
  EXPECT_EQ(skills().getDataById("4906101")->dragon()->uuid, "d1");
  engine.run(11);
  EXPECT_EQ(effect(), 0);
  EXPECT_TRUE(skills().getDataById("4906101")->isCoolingDown());
  // The purge must forget the skills, or the next session would start with those of the last one.
  fire("purge_controller");
  EXPECT_FALSE(skills().getDataById("4906101")->isUnlocked);
}

}  // namespace
}  // namespace kingdom
