/*
 * Tests the screen where a dragon's skills are fed with idle ones or replaced by them, and the
 * list of skills that opens from it. The fixture puts skills, prices and layout sizes in place and
 * then opens the screen for d1, with the first slot chosen. Taps lead to hints, questions or
 * controller calls, and the tests look at which of these came and with what arguments. A request
 * stays open until a tick, which is why a repeated tap before it must not send another.
 */
#include "DragonFixture.h"
#include "engine/LayoutReader.h"
#include "game/NewDragon/DragonSkillList_New.h"

namespace kingdom {
namespace {

/// The fire dragon wears a claw and, in a slot that is still locked, a special roar. Other skills lie idle.
class DragonSkillTest : public DragonTest {
 protected:
  // The screen is built from this data, so openPanel comes last. "1|9" opens the first slot and
  // keeps the second locked for d1. The claw needs 100 to rise from level 1 and already has 90.
  DragonSkillTest() {
    Value groups = game.data["groups"];
    groups.set("dragon_skill", json(R"({
      "claw": {"name": "Claw", "quality": "1", "skill_learn_object": "all", "maxlv": "3", "init_lv": "1", "desc": "Hits",
               "base": "487;10", "base_add": "5", "learn_gold": "10", "boost_condition": "tooth", "boost_level": "1|2",
               "boost_effect_desc": "1;Sharp;5|2;Sharper;9|odd", "isShowInList": "1"},
      "roar": {"name": "Roar", "quality": "4", "skill_learn_object": "all", "type": "2", "learn_gold": "10"},
      "tooth": {"name": "Tooth", "quality": "2", "skill_learn_object": "fire", "learn_gold": "100"},
      "wing": {"name": "Wing", "quality": "3", "skill_learn_object": "all", "learn_gold": "101"},
      "eye": {"name": "Eye", "quality": "1", "isShowInList": "1"},
      "ear": {"name": "Ear", "quality": "1", "isShowInList": "1", "isOn": "0"}
    })"));
    groups.set("dragon_skill_exp", json(R"({"a": {"quality": "1", "level": "1", "exp": "100"}})"));
    Value(groups["dragon_base"]["fire"]).set("skill_unlock_lv", "1|9");
    Value(game.data["login"]).set("petdragonSkillList", json(R"([
      {"uuid": "s1", "skillId": "claw", "level": 1, "exp": 90, "ownerId": "fire", "index": 0, "strenLevel": 1},
      {"uuid": "s2", "skillId": "roar", "level": 1, "ownerId": "fire", "index": 1},
      {"uuid": "claw", "skillId": "claw", "level": 1, "totalExp": 5},
      {"uuid": "tooth", "skillId": "tooth", "level": 1, "totalExp": 20},
      {"uuid": "wing", "skillId": "wing", "level": 1, "totalExp": 30}
    ])"));
    layouts["DragonSkillIconCell_New"].size = Size{110, 110};
    for (const char* row : {"DragonSkillCell_New", "DragonSkillChangeCell_New"}) layouts[row].size = Size{320, 100};
    layouts["DragonSkill_New"].places["m_pTableView33"].size = Size{640, 330};
    openPanel("game.NewDragon.DragonSkill_New", {{"uuid", "d1"}});
  }
  // The arguments are the uuid of the skill that grows and the list of those fed to it.
  Value fed() const { return asked("DragonController", "upgradeDragonSkill"); }
  Ref<Node> node(std::string_view name) { return game.popups.top()->find(name); }
};

TEST_F(DragonSkillTest, TheFirstSlotIsChosenAndTellsWhatItsSkillDoes) {
  EXPECT_TRUE(shows("Claw Lv.1(139247( Lv1))"));
  EXPECT_TRUE(shows("Sharp(5)"));
  // The third boost entry, "odd", lacks its level and value and must not upset the two before it.
  EXPECT_TRUE(shows("Sharper(9)  (139248(2))"));
  EXPECT_EQ(player.text("m_skillDesc"), "Hits(10)");
  // A claw ends at level 3, so two levels follow: 10 + 5 = 15 and 10 + 5 * 2 = 20.
  EXPECT_EQ(player.text("m_skillDescEx"), "164450(Hits(15))\n167020(Hits(20))");
  EXPECT_EQ(player.text("m_progressLabel"), "90/100");
  EXPECT_TRUE(shows("Tooth Lv.1\n(0)139246")) << "teeth strengthen claws";
}

TEST_F(DragonSkillTest, SkillsAreFedUntilOnePassesTheNeed) {
  player.tap("m_select");
  // 90 and the 5 of the claw and the 20 of the tooth make 115. The wing, of quality 3, is left
  // out.
  EXPECT_EQ(player.text("m_progressLabel"), "115/100") << "of high quality none is taken";
  player.tap("Wing Lv.1\n(0)");
  // The need of 100 is passed already, so another skill is turned down. Taking out the tooth
  // brings the sum back to 95.
  EXPECT_EQ(game.hints, std::vector<std::string>{"164835"});
  player.tap("Tooth Lv.1\n(0)139246");
  EXPECT_EQ(player.text("m_progressLabel"), "95/100");
  EXPECT_FALSE(node("m_selected")->isVisible());

  player.tap("m_upgradeBtn");
  EXPECT_EQ(question(), "139105([Claw Lv.1])");
  game.dialogs.answer(true);
  // The question has been answered but the request has not; this tap must not send a second one.
  player.tap("m_upgradeBtn");
  EXPECT_EQ(fed(), json(R"(["s1", ["claw"]])"));
  player.tick(1);
  EXPECT_EQ(game.callsOf("DragonController", "upgradeDragonSkill").size(), 1u);
  EXPECT_EQ(player.text("m_progressLabel"), "95/100");
}

TEST_F(DragonSkillTest, NothingIsFedToADragonWithoutSkills) {
  // With no skill worn there is nothing that could grow, so neither choosing food nor the button
  // may lead to a request.
  change("d1", "skillInfo", "");
  game.notifications.post("dragonSkill_refresh_view");
  player.tap("Wing Lv.1\n(0)");
  player.tap("m_upgradeBtn");
  EXPECT_TRUE(game.callsOf("DragonController", "upgradeDragonSkill").empty());
}

TEST_F(DragonSkillTest, ASkillTakesThePlaceOfAnother) {
  player.tap("m_changeSwitch");
  // The highest quality comes first, so the wing is in the first row and the tooth, "m_replace#2",
  // in the second.
  player.tap("m_replace");
  EXPECT_EQ(game.hints.back(), "104912") << "a wing costs 101";
  player.tap("m_replace#2");
  player.tap("m_replace#2");
  EXPECT_EQ(game.callsOf("DragonController", "replaceDragonSkill").size(), 1u);
  // The order is the skill worn, the one that replaces it, and the dragon.
  EXPECT_EQ(asked("DragonController", "replaceDragonSkill"), json(R"(["s1", "tooth", "d1"])"));
  player.tick(1);
  EXPECT_EQ(sceneText(*node("m_skillNameNode")).find("Claw"), std::string::npos);
  EXPECT_EQ(player.text("m_skillDescEx"), "") << "a tooth has one level";
}

TEST_F(DragonSkillTest, ASkillIsLearntForOneSlot) {
  Value(game.data["groups"]["dragon_skill"]["roar"]).set("type", "1");
  // Both slots are open now, so the lock is no reason for the second slot to send nothing below.
  row("dragon_base", "fire").set("skill_unlock_lv", "1|1");
  game.notifications.post("dragonSkill_refresh_view");
  player.tap("m_changeSwitch");
  // The finger goes down on the button but moves 60 away, which must not count as a tap.
  player.drag("m_replace#2", {0, 60});
  EXPECT_TRUE(game.callsOf("DragonController", "replaceDragonSkill").empty()) << "the list is scrolled";
  player.tap("m_replace#2");
  // Choosing the other slot must not free the button while the first request is still open.
  player.tap("m_touch#2");
  player.tap("m_replace#2");
  EXPECT_EQ(game.callsOf("DragonController", "replaceDragonSkill").size(), 1u);
}

TEST_F(DragonSkillTest, SomeSkillsStayWhereTheyAre) {
  // The wing becomes special and cheap, so that neither gold nor the slot is what holds it back.
  // The roar in the other slot is special too.
  Value(game.data["groups"]["dragon_skill"]["wing"]).set("type", "2").set("learn_gold", "1");
  game.notifications.post("dragonSkill_refresh_view");
  player.tap("m_changeSwitch");
  player.tap("m_replace");
  EXPECT_EQ(game.hints.back(), "164830") << "one special skill is enough";
  player.tap("m_touch#2");
  Value(game.data["player"]).set("gold", 101);
  // This message must not rebuild the screen in a way that loses the chosen slot, which still
  // holds the roar.
  game.notifications.post("city_resources_update");
  EXPECT_TRUE(shows("Roar Lv.1 (165135)")) << "more gold changes the prices alone";
  player.tap("m_replace");
  EXPECT_EQ(game.hints.back(), "164828");
  // The slot was locked before as well, so the check for a special skill comes before that for the
  // lock. The lock's hint shows once the roar is an ordinary skill.
  Value(game.data["groups"]["dragon_skill"]["roar"]).set("type", "1");
  player.tap("m_replace");
  EXPECT_EQ(game.hints.back(), "164832") << "the slot opens at level 9";
  EXPECT_TRUE(game.callsOf("DragonController", "replaceDragonSkill").empty());
}

TEST_F(DragonSkillTest, TheListHasAllSkillsAndClosesWithATapBesideIt) {
  auto& places = layouts["DragonSkillList_New"].places;
  for (const char* name : {"m_touchLayer", "m_pTableView29"}) places[name].size = Size{640, 700};
  player.tap("m_skillListBtn");
  std::string order;
  for (const auto& skill : listedSkills()) order += skill.skillId + " ";
  // Idle skills come first, then those worn, both from the highest quality down. A shown skill
  // that the player lacks ends the list, and the ear, switched off, is missing.
  EXPECT_EQ(order, "wing tooth claw roar claw eye ");
  // The touch layer is 700 high, so 350 lies within it and 750 beside it.
  player.tapAt({320, 350});
  EXPECT_TRUE(node("m_touchLayer"));
  player.tapAt({320, 750});
  EXPECT_FALSE(node("m_touchLayer"));
}

}  // namespace
}  // namespace kingdom
