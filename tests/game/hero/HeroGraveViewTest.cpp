/*
 * Follows dead heroes on the grave screen until they rise. SetUp() puts two of them there with
 * different times left, and the tests move the clock, answer the requests and push news. When a
 * countdown has run out the screen asks the server, since only new data from there brings a hero
 * back to life; with no dead hero left it closes.
 */
#include "HeroFixture.h"

namespace kingdom {
namespace {

class HeroGraveViewTest : public HeroTest {
 protected:
  /// Wulf comes back in 65 seconds, Ida in 600.
  void SetUp() override {
    // Texts get parents that can be hidden, so finding a text proves that the screen shows its
    // node. The countdown starts out hidden and must be revealed; node_skillTips does not, so the
    // screen has to hide it itself.
    auto& places = layouts["YingXiongGraveView"].places;
    places["txt_skillTitle"].parent = "node_skillTips";
    places["txt_heroStaleCount"].parent = "node_heroUnlockShow";
    places["node_heroUnlockShow"].hidden = true;
    logIn(R"({"generallist": [{"id": 53501, "state": 5, "level": 4, "relivetime": 1700000065000},
                              {"id": 53502, "state": 5, "relivetime": 1700000600000, "talentpoint": 2}]})");
    fire("onOpen_HeroGraveView");
  }
  std::string countdown() const { return player.text("txt_heroStaleCount"); }
};

TEST_F(HeroGraveViewTest, TheServerIsAskedWhenAHeroIsDueToRise) {
  EXPECT_EQ(player.text("m_nameTxt"), "Wulf");
  EXPECT_THROW(player.find("m_nNode"), Error) << "no talent points";
  EXPECT_EQ(countdown(), "00:01:05");
  player.tap("164884#2");
  EXPECT_EQ(player.text("m_nameTxt"), "Ida");
  EXPECT_EQ(countdown(), "00:10:00");
  EXPECT_TRUE(player.find("m_nNode"));
  CCSafeNotificationCenter::postNotification("hero_info_refresh");
  EXPECT_EQ(player.text("m_nameTxt"), "Ida") << "whom the player has chosen";

  player.tap("164884");
  // 64 of the 65 seconds are over, so it is too early to ask; three more take it past the end.
  player.tick(64);
  EXPECT_EQ(sent(), "");
  player.tick(3);
  EXPECT_EQ(sent(), "robgeneral.checkrelive");
  refuse("robgeneral.checkrelive", "E1");
  player.tick(16);
  EXPECT_EQ(sent(), "robgeneral.checkrelive robgeneral.checkrelive") << "again after a pause";
  // A time long past with state 5 could set off an endless chain of answer and request, hence the
  // next request waits for a tick.
  reply("robgeneral.checkrelive", json(R"({"generallist": [{"id": 53501, "state": 5, "relivetime": 1000}]})"));
  EXPECT_EQ(game.server.sent.size(), 2u) << "still dead, and not asked for with each answer";
  player.tick(1);
  EXPECT_EQ(game.server.sent.size(), 3u);
  reply("robgeneral.checkrelive", json(R"({"generallist": [{"id": 53501, "state": 1}]})"));
  EXPECT_EQ(player.text("m_nameTxt"), "Ida");
  push("push.general.info", R"({"generallist": [{"id": 53502, "state": 1}]})");
  CCSafeNotificationCenter::postNotification("hero_info_refresh");
  EXPECT_EQ(game.popups.size(), 0u) << "nobody is left";
}

TEST_F(HeroGraveViewTest, ItClosesWhenTheLastHeroRoseWhileItWasCovered) {
  openPanel("game.hero.HeroPrisonView");
  push("push.general.info", R"({"generallist": [{"id": 53501, "state": 1}, {"id": 53502, "state": 1}]})");
  // A covered screen stays where it is, and closes only when removing the prison uncovers it.
  EXPECT_EQ(game.popups.size(), 2u);
  game.popups.removeLast();
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(HeroGraveViewTest, ATapOnASkillTellsWhatItDoes) {
  // The rows come after the screen has opened, so the tap must look the skill up. 801 and 802 are
  // Wulf's base_skill.
  game.data.set("rows", json(R"({"801": {"name": "Howl", "description": "Frightens"}, "802": {"name": "Bite"}})"));
  EXPECT_THROW(player.find("txt_skillTitle"), Error);
  player.tap("m_skillBtn1");
  EXPECT_EQ(player.text("txt_skillTitle"), "Howl");
  player.tap("m_skillBtn2");
  EXPECT_EQ(player.text("txt_skillTitle"), "Bite");
  // A tap anywhere but on a skill hides the tip.
  player.tap("m_titleTxt");
  EXPECT_THROW(player.find("txt_skillTitle"), Error);
}

}  // namespace
}  // namespace kingdom
