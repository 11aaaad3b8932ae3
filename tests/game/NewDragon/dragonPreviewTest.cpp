/*
 * Tests both preview screens of a dragon, which show either one shared by a player or a plain
 * kind. A shared dragon brings its own name, power and skill levels, while a kind is described by
 * the game's data.
 */
#include "game/NewDragon/dragonPreview.h"

#include "game/dragon/SkillsFixture.h"

namespace kingdom {
namespace {

// Stands for the prestige screen; its type alone tells that this one was opened.
struct Shown : PopupView {
  void build() override { init(); }
};
const StandInScreen<Shown> prestige{"game.civilization.prestige.CivilizationView"};

class DragonPreviewTest : public SkillsTest {
 protected:
  DragonPreviewTest() { Value(row("dragon_base", "sea")).set("skill", "claw|tail").set("name", "Sea"); }

  Value shared = json(R"({"baseId": "sea", "itemId": "fire2", "fromShare": "1", "power": "1,200", "owner": "Bo",
                          "name": "Wave", "skill": "claw|tail|hide|roar|bite", "skillLv": "4|2|1|1|1"})");
};

TEST_F(DragonPreviewTest, SharedSkillsHaveTheirLevels) {
  // Changes the shared dragon in place, so each call sets both lists anew.
  const auto levels = [&](const char* list, const char* skills = "claw|tail|hide") {
    shared.set("skill", skills).set("skillLv", list);
    std::string all;
    for (const auto& skill : readPreview(shared).skills) all += std::to_string(skill.level) + " ";
    return all;
  };
  // Levels go with skills by position: a surplus one is dropped and a missing one counts as 1.
  EXPECT_EQ(levels("5|7|2|9"), "5 7 2 ");
  EXPECT_EQ(levels("5|7"), "5 1 1 ");
  EXPECT_EQ(levels(""), "1 1 1 ");
  // Levels are kept by skill id, so the later 5 also replaces the first claw's 4.
  EXPECT_EQ(levels("4|2|5", "claw|tail|claw"), "5 2 5 ") << "the last level counts";
}

TEST_F(DragonPreviewTest, ASharedDragonShowsWhatItCanDo) {
  Value(row("dragon_skill", "claw")).set("desc_long", "Strikes").set("base", "487;10");
  fire("onOpen_DragonPreview_New", shared);
  EXPECT_EQ(game.popups.top()->getName(), "Wave");
  EXPECT_EQ(player.text("m_powerText"), "164430(1,200)");
  EXPECT_TRUE(game.popups.top()->find("m_moreNode")->isVisible());
  EXPECT_FALSE(game.popups.top()->find("m_descNode")->isVisible());
  player.tap("m_picNode");
  EXPECT_EQ(player.text("m_skillNameTxt"), "Claw");
  EXPECT_EQ(player.text("m_skillDescTxt"), "Strikes(16)");

  game.popups.removeAll();
  // The same data in the other screen: the owner joins the name, and the level comes from the item
  // "fire2".
  fire("onOpen_DragonPreviewView", shared);
  EXPECT_EQ(player.text("m_dragonNameTxt"), "Wave(Bo)");
  EXPECT_EQ(player.text("m_lvTxt"), "2");
  player.tap("m_picNode");
  EXPECT_EQ(player.text("m_skillDescTxt"), "Strikes(16, 29)");
  player.tap("m_closeBtn");
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(DragonPreviewTest, AKindShowsWhereToGetIt) {
  // Without fromShare the given name and power are ignored.
  fire("onOpen_DragonPreview_New", {{"baseId", "sea"}, {"name", "Wave"}, {"power", "5"}});
  EXPECT_EQ(game.popups.top()->getName(), "Sea");
  EXPECT_EQ(player.text("m_powerText"), "164430(0)");
  EXPECT_FALSE(game.popups.top()->find("m_moreNode")->isVisible());
  // With this condition the button leads to the prestige screen.
  Value(row("dragon_base", "sea")).set("reputation_condition", "3");
  player.tap("m_getBtn");
  EXPECT_TRUE(std::dynamic_pointer_cast<Shown>(game.popups.top()));

  fire("onOpen_DragonPreview_New", {{"baseId", "ice"}});
  EXPECT_THROW(player.find("m_getBtn"), Error) << "it has no egg";
}

}  // namespace
}  // namespace kingdom
