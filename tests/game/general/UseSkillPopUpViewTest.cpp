/*
 * Drives the skill window by taps, drags and passing time, and plays the server's answers and
 * refusals. Using or ending a skill sends a request, and while a use is unanswered the window
 * keeps its tab. Running times come from skillTimers in the game data, which the window's clock
 * also brings up to date when a skill has run out.
 */
#include "../skill/ActiveSkillFixture.h"
#include "SceneText.h"
#include "game/NewDragon/DragonActiveSkillManager.h"

namespace kingdom {
namespace {

class UseSkillPopUpViewTest : public ActiveSkillTest {
 protected:
  UseSkillPopUpViewTest() {
    auto& places = layouts["UseCKFSkillView_New"].places;
    places["m_tagNode"] = {.position = Point{0, 790}, .size = Size{640, 58}};
    places["m_listNode"] = {.position = Point{60, 100}, .size = Size{510, 680}};
    layouts["UseCKFSkillView_NewCell"].size = Size{510, 130};
    // The label hangs in m_CDNode, so it leaves the view together with that node.
    layouts["UseCKFSkillView_NewCell"].places["m_CDLabel"].parent = "m_CDNode";
    layouts["UseCKFSkillView_NewToggleCell"].size = Size{157, 58};
  }
  void open() { openWindow("game.general.UseSkillPopUpView"); }
  bool shows(const std::string& text) const { return sceneText(*player.front()).find(text) != std::string::npos; }
};

TEST_F(UseSkillPopUpViewTest, SkillsStandInTheirCategoriesByTheirOrder) {
  open();
  EXPECT_EQ(player.text("m_nameLabel") + player.text("m_nameLabel#2"), "GuardWar cry");
  EXPECT_FALSE(shows("139104")) << "the player has no dragon";
  player.tap("108633");
  EXPECT_EQ(player.text("m_nameLabel") + player.text("m_nameLabel#2"), "HarvestTraps");
  EXPECT_EQ(player.text("m_desLabel#3"), "{0} and {1}(5, 7)");
}

TEST_F(UseSkillPopUpViewTest, NewsLeaveTheListWhereItIsAndAnotherTabBeginsAtTheTop) {
  // The row is looked up at each call, so the reading holds even if the list has been built anew.
  const auto harvest = [this] { return player.find("Harvest")->convertToWorldSpace({}).y; };
  open();
  player.tap("108633");
  const double top = harvest();
  player.drag("m_listNode", {0, 60});
  player.tick(1);
  const double scrolled = harvest();
  // Without this check, the equality after the news would also hold for a list that never moved.
  EXPECT_GT(scrolled, top);
  game.notifications.post(DragonActiveSkillManager::dataBack);
  EXPECT_EQ(harvest(), scrolled);
  player.tap("128001");
  player.tap("108633");
  EXPECT_EQ(harvest(), top);
}

TEST_F(UseSkillPopUpViewTest, ThePlayerStaysWithASkillUntilTheServerHasAnswered) {
  open();
  player.tap("m_useBtn");
  EXPECT_EQ(lastSent()["skillId"], "602700");
  player.tap("108633");
  EXPECT_EQ(player.text("m_nameLabel"), "Guard");
  // A refusal counts as an answer too: it frees the tabs, and the same tap now works.
  refuse("skill.use", "E1");
  player.tap("108633");
  EXPECT_EQ(player.text("m_nameLabel"), "Harvest");
}

TEST_F(UseSkillPopUpViewTest, TheWarCryIsChosenAndEnded) {
  open();
  player.tap("m_specialUseBtn");
  player.tap("m_useBtn2");
  EXPECT_EQ(lastSent()["useItem"], "horn");
  EXPECT_EQ(game.popups.size(), 2u) << "the choice stays open";
  reply("skill.use", json(R"({"skillId": "603100", "stat": 1})"));
  EXPECT_EQ(game.popups.size(), 0u);
  open();
  EXPECT_TRUE(shows("130088"));
  player.tap("m_cancelBtn");
  EXPECT_EQ(sent(), "skill.use skill.del");
  // After a refusal the war cry goes on, and the next tap can ask again.
  refuse("skill.del", "E1");
  player.tap("m_cancelBtn");
  reply("skill.del", json(R"({"skillId": "603100"})"));
  EXPECT_FALSE(shows("130088"));
}

TEST_F(UseSkillPopUpViewTest, ARowTellsHowLongASkillRunsAndRests) {
  const std::int64_t now = game.clocks.worldSeconds();
  game.data.set("skillTimers", {{"602700", {{"endTime", now + 90}, {"effectEndTime", now + 60}, {"stat", 1}}}});
  open();
  EXPECT_EQ(player.text("m_CDLabel"), "00:01:30");
  EXPECT_EQ(player.text("m_tipsTxt"), "130089(00:01:00)");
  // 92 seconds pass both ends, 60 for the effect and 90 for the rest. The search is for the
  // label's name, not for a time.
  player.tick(92);
  EXPECT_FALSE(shows("m_CDLabel"));
  EXPECT_EQ(game.data["skillTimers"]["602700"]["stat"], 0);
}

}  // namespace
}  // namespace kingdom
