/*
 * Plays through the skill screen as a player would: a login message brings a hero with one skill,
 * an event opens the screen, and taps, passing time and server answers follow. What the screen
 * then shows and sends is compared with what is expected. The skill table has to be in place
 * before the screen opens, because its rows come from there.
 */
#include "HeroFixture.h"
#include "engine/Control.h"
#include "engine/ScrollView.h"

namespace kingdom {
namespace {

/// Wulf has learnt Charge, which is for war. Ida's Song isn't learnt yet, and nobody says what it is good for.
class HeroSkillViewTest : public HeroTest {
 protected:
  HeroSkillViewTest() {
    // A Value refers to the shared data, so setting a key on this temporary changes game.data
    // itself.
    Value(game.data["groups"]).set("general_skill", json(R"({
      "91": {"type": "1", "general": "53501", "name": "Charge", "where": "1"},
      "92": {"type": "1", "general": "53502", "name": "Song"}})"));
    place("HeroSkillView", "m_infoList", {0, 300}, {640, 500});
    layouts["HeroSkillCell"].size = Size{640, 145};
  }
  void open(const char* skill) {
    logIn((std::string(R"({"generallist": [{"id": 53501, "state": 1, "skillInfo": [)") + skill + "]}]}").c_str());
    fire("onOpen_HeroSkillView");
  }
};

TEST_F(HeroSkillViewTest, ASkillRunsCoolsDownAndIsUsedAgain) {
  // The times are in milliseconds. With the clock at 1700000000 seconds the skill runs for 2 more
  // seconds; 3 seconds later, 2 are left until endTime, and after another 3 it can be used again.
  open(R"({"skillId": "91", "state": 1, "actTime": 1700000002000, "endTime": 1700000005000})");
  EXPECT_EQ(player.text("m_timeTxt"), "169629\n00:00:02");
  EXPECT_TRUE(player.find("particle/HeroSkill_0"));
  engine.run(3);
  EXPECT_EQ(player.text("m_timeTxt"), "169630\n00:00:02");
  EXPECT_THROW(player.find("particle/HeroSkill_0"), Error);
  engine.run(3);
  player.tap("169631");
  EXPECT_FALSE(dynamic_cast<Control&>(*player.find("m_btnUse")).isEnabled());
  EXPECT_EQ(sent(), "newgeneral.skilluse");
  // The rows are new objects after this, so a button stays disabled only if the pending request is
  // remembered outside its row.
  game.notifications.post("hero_info_refresh");  // makes all rows anew
  EXPECT_FALSE(dynamic_cast<Control&>(*player.find("m_btnUse")).isEnabled());
  game.popups.removeLast();
  fire("onOpen_HeroSkillView");
  player.tap("m_btnUse");
  EXPECT_EQ(sent(), "newgeneral.skilluse") << "also after the screen was opened again";
  refuse("newgeneral.skilluse", "E1");
  EXPECT_TRUE(dynamic_cast<Control&>(*player.find("m_btnUse")).isEnabled());
}

TEST_F(HeroSkillViewTest, SkillsAreListedByTheirUse) {
  // Song, which has no "where", appears in the list shown at first but not under war.
  open(R"({"skillId": "91", "state": 0, "endTime": 1800000000000})");
  EXPECT_TRUE(player.find("Song"));
  player.tap("m_btnWar");
  EXPECT_TRUE(player.find("Charge"));
  EXPECT_THROW(player.find("Song"), Error);
  player.tap("m_btnBorn");
  EXPECT_THROW(player.find("Charge"), Error);
}

TEST_F(HeroSkillViewTest, APlayerWhoComesBackSeesWhatWasLearntMeanwhile) {
  open(R"({"skillId": "91"})");
  player.tap("m_btnView");
  // The news arrives while another window covers the screen, so the second button can only appear
  // if the list is refreshed on return.
  push("push.general.info", R"({"generallist": [{"id": 53502, "state": 1, "skillInfo": [{"skillId": 92}]}]})");
  game.popups.removeLast();
  EXPECT_TRUE(player.find("m_btnUse#2"));
}

TEST_F(HeroSkillViewTest, NewsLeaveTheListWhereItIs) {
  Value skills = game.data["groups"]["general_skill"];
  // Eight rows of 145 make 1160, more than the 500 of the list, so there is something to scroll.
  for (int id = 100; id < 106; ++id)
    skills.set(std::to_string(id), {{"type", "1"}, {"general", "53502"}, {"name", "Skill " + std::to_string(id)}});
  open(R"({"skillId": "91"})");
  const auto& list = dynamic_cast<ScrollView&>(*player.find("m_infoList")->getChildren().front());
  player.drag("m_infoList", {0, 200});
  player.tick(1);
  const Point place = list.getContentOffset();
  // If the drag had moved nothing, the comparison after the refresh would prove nothing.
  ASSERT_NE(place, list.minContainerOffset());
  CCSafeNotificationCenter::postNotification("hero_info_refresh");
  EXPECT_EQ(list.getContentOffset(), place);
  player.tap("m_btnWar");
  player.tap("m_btnAll");
  EXPECT_EQ(list.getContentOffset(), list.minContainerOffset());
}

}  // namespace
}  // namespace kingdom
