/*
 * Checks the panel of a hero's own skills: raising them with items, the stars that open further
 * ones, and the tab with the other kind of skill. The constructor ties three skills to star
 * counts, and open() takes the hero's JSON, or nothing for a hero the player lacks. Taps send
 * commands, and replies or notifications bring the texts up to date.
 */
#include "../HeroFixture.h"
#include "engine/Control.h"

namespace kingdom {
namespace {

/// Wulf has the skill 801 from the start, 802 with two stars and 803 with four. Raising costs items of the kind 71.
class NewHeroSkillViewTest : public HeroTest {
 protected:
  NewHeroSkillViewTest() {
    Value wulf = game.data["groups"]["general_base"]["53501"];
    for (const char* field : {"base_skill_3", "base_skill"}) wulf.set(field, "");
    wulf.set("base_skill", "801");
    wulf.set("base_skill_2", "802");
    wulf.set("base_skill_4", "803");
    // Level 1 of Howl gives base, 5, and the next level adds 2.5, hence 7.5. The numbers in num
    // belong to successive raises: 2 items for the first and 9 for the second, of which the player
    // holds 5.
    Value(game.data["groups"]).set("general_skill", json(R"({
      "801": {"type": "0", "general": "53501", "name": "Howl", "description1": "Attack", "max_lv": "3", "base": "5",
              "add": "2.5", "sign": "1", "type_value": "0", "item": "71;71", "num": "2;9"},
      "802": {"type": "0", "general": "53501", "name": "Pack", "max_lv": "3", "base": "1"},
      "803": {"type": "0", "general": "53501", "name": "Moon", "max_lv": "3", "base": "1"},
      "91": {"type": "1", "general": "53501", "name": "Charge"}})"));
    game.data.set("items", json(R"({"71": {"count": 5}})"));
    place("HeroSkillLayer_New", "m_infoList", {0, 300}, {640, 500});
    layouts["HeroSkillLayerCell_New"].size = Size{640, 125};
  }
  void open(const char* hero) {
    logIn((std::string(R"({"generallist": [)") + hero + "]}").c_str());
    openPanel("game.hero.NewUI.NewHeroSkillView", {{"heroId", "53501"}});
  }
};

TEST_F(NewHeroSkillViewTest, ASkillIsRaisedAsLongAsItsItemsLast) {
  open(R"({"id": 53501, "state": 1})");
  EXPECT_TRUE(player.find("105455 Attack+5%"));
  EXPECT_TRUE(player.find("105456 Attack+7.5%"));
  EXPECT_EQ(player.text("m_haveTxt") + player.text("m_needTxt"), "5/2");
  player.tap("m_btnUpLevel");
  // A refresh before the answer must not enable the button again, or a raise could be sent twice.
  CCSafeNotificationCenter::postNotification("hero_info_refresh");
  EXPECT_FALSE(player.isEnabled("m_btnUpLevel")) << "the server still thinks";
  EXPECT_EQ(sent(), "newgeneral.baseskillup");
  reply("newgeneral.baseskillup", json(R"({"id": "801", "level": 2})"));
  EXPECT_EQ(player.text("m_haveTxt") + player.text("m_needTxt"), "5/9");
  player.tap("m_btnUpLevel");
  EXPECT_EQ(sent(), "newgeneral.baseskillup") << "items are short";
  Value(game.data["items"]["71"]).set("count", 9);
  // The count was changed directly in the data, so the panel reads it again on this notification.
  game.notifications.post("msg.tool.change");
  EXPECT_EQ(player.text("m_haveTxt") + player.text("m_needTxt"), "9/9");
}

TEST_F(NewHeroSkillViewTest, ANumberThatDoesNotFitStandsInALineOfItsOwn) {
  const std::string before = "105455 ";
  // The length includes the 7 characters of the prefix but not the 3 of the number. The break is
  // expected at 30 but neither at 28 nor at 32, so the rule has a lower and an upper bound.
  for (const auto& [length, breaks] : std::map<std::size_t, bool>{{28, false}, {30, true}, {32, false}}) {
    const std::string about(length - before.size(), 'a');
    Value(game.data["groups"]["general_skill"]["801"]).set("description1", about);
    open(R"({"id": 53501, "state": 1})");
    EXPECT_TRUE(player.find(before + about + (breaks ? "\n" : "") + "+5%"));
  }
}

TEST_F(NewHeroSkillViewTest, OnlyTheNextStarIsOffered) {
  open(R"({"id": 53501, "state": 1})");
  EXPECT_TRUE(player.find("169844(2)"));
  EXPECT_TRUE(player.find("169844(4)"));
  EXPECT_THROW(player.find("m_btnUpStar#2"), Error);
  player.tap("m_btnUpStar");
  // The panel itself is one of the two popups.
  EXPECT_EQ(game.popups.size(), 2u);
}

TEST_F(NewHeroSkillViewTest, SkillsOfAForeignHeroAreOnlyShown) {
  // An empty hero list leaves the hero unowned, so the buttons for raising are missing.
  open("");
  EXPECT_TRUE(player.find("Howl"));
  EXPECT_THROW(player.find("m_btnUpLevel"), Error);
  EXPECT_THROW(player.find("m_btnUpStar"), Error);
  player.tap("m_proprietaryButton");
  EXPECT_THROW(player.find("Howl"), Error);
  EXPECT_TRUE(player.find("Charge"));
  // The button of the tab that is open cannot be tapped again.
  EXPECT_FALSE(player.isEnabled("m_proprietaryButton"));
}

}  // namespace
}  // namespace kingdom
