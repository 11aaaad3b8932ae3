/*
 * Plays the list of armies, the screen of one army and the screen of one skill, which open one on
 * top of the other. All of them show levels that the server sends in armyskill.info and
 * armyskill.strengthen. openList() has to come first where levels matter, as until its reply every
 * skill counts as unknown. The number of strengthenings made today, the items left and an open
 * request are shared, so a reply to one skill also changes the price shown for another.
 */
#include "GameFixture.h"
#include "game/Vazad6/strengthening.h"

namespace kingdom {
namespace {

/// Guards with four skills, of which the server knows two, and riders with none.
class Vazad6StrengthenViewTest : public GameTest {
 protected:
  Vazad6StrengthenViewTest() {
    // The row 6100403 belongs to skill 6100400 at level 3 and gives it a name of its own. A level
    // without such a row takes the name of the skill, so level 4 is called Wall again. para1 of
    // the building is the highest level a skill can reach here, 4.
    game.data = json(R"({
      "rows": {
        "107009": {"name": "Guards", "icon": "guards", "new_arms": "1", "new_skill": "6100100;6100200;6100300;6100400"},
        "107408": {"name": "Riders", "new_arms": "1", "new_skill": "6100100;6100200;6100300"},
        "6100300": {"name": "Shield", "icon": "shield"}, "6100400": {"name": "Wall", "icon": "wall"},
        "6100403": {"name": "High wall", "icon": "wall3"}
      },
      "armies": {
        "107009": {"armyId": "107009", "icon": "head.png", "power": 12.345, "speed": 1.5, "range": 5, "upkeep": 1.5,
                   "load": 7.9},
        "107408": {"armyId": "107408"}
      },
      "items": {"71": {"count": 11}},
      "buildings": {"441000001": {"para1": "4"}}
    })");
    fire("on_init_data", json(R"({"dataConfig": {"p6_arms": {"k1": "71", "k2": "10", "k3": "5", "k4": "20", "k5": "1",
                                                             "k7": "20"}}})"));
    layouts["Vazad6StrengthenCell"].size = Size{640, 200};
    place("Vazad6StrengthenCell", "m_touchNode", {0, 0}, {300, 200});
    double x = 0;
    // The four skills stand 100 apart and are 90 wide. A tap at x = 350 therefore means the fourth
    // and one at x = 50 the first.
    for (const char* area : {"spr_skillBg1", "spr_skillBg2", "spr_skillBg3", "spr_skillBg4"})
      place("Vazad6StrengthenArmyView", area, {100 * x++, 0}, {90, 90});
  }
  void openList() {
    fire("openVazad6StrengthenView");
    reply("armyskill.info", json(R"({"count": 0, "skills": [
      {"armyId": "107009", "skillId": "6100300", "level": 4}, {"armyId": "107009", "skillId": "6100400", "level": 3}]})"));
  }
};

TEST_F(Vazad6StrengthenViewTest, ArmiesShowTheirMainSkill) {
  fire("openVazad6StrengthenView");
  EXPECT_EQ(player.text("txt_skillName"), "Wall");
  // Before the reply the main skill has no level, and the head is drawn half transparent.
  EXPECT_EQ(player.find("node_armyHead")->getChildren()[0]->getOpacity(), 127);
  // The list is closed first, so that openList() leaves a single one and the names are not found
  // twice.
  game.popups.removeLast();
  openList();
  EXPECT_EQ(player.text("txt_skillName"), "High wall");
  EXPECT_EQ(player.text("txt_skillLevel"), "121995(3)");
  EXPECT_EQ(player.find("node_armyHead")->getChildren()[0]->getOpacity(), 255);
  EXPECT_THROW(player.find("txt_skillName#2"), Error) << "riders have only three skills";
}

TEST_F(Vazad6StrengthenViewTest, ATapOpensAnArmyAndADragDoesNot) {
  openList();
  // A finger that moves by 11 along one axis is dragging the list. The next one moves by 10 on
  // both, about 14 in all, and still taps, so each axis is measured by itself.
  player.drag("m_touchNode", {11, 0});
  EXPECT_EQ(game.popups.size(), 1u);
  player.drag("m_touchNode", {10, 10});
  EXPECT_EQ(game.popups.size(), 2u);
  // Numbers are cut and not rounded: the load of 7.9 gives 7.
  for (const char* value : {"105034:12.3", "103602:1.5", "103604:7", "103603:1", "103606:1.50"})
    EXPECT_TRUE(player.find(value)) << value;
  EXPECT_EQ(player.text("txt_armySkill3"), "Lv.4 Shield");
  // The third skill is at 4, as high as the building allows, while the fourth at 3 can still rise.
  EXPECT_FALSE(player.front()->find("spr_jiantou3")->isVisible()) << "waits for a higher building";
  EXPECT_TRUE(player.front()->find("spr_jiantou4")->isVisible());
}

TEST_F(Vazad6StrengthenViewTest, OnATallScreenEachBlockMovesDownOnce) {
  auto& places = layouts["Vazad6StrengthenArmyView"].places;
  places["node_skillSpr1"].parent = "spr_skillBg1";
  places["node_armySpr"].position = Point{100, 700};
  engine.setScreenSize({640, 1002});
  openPanel("game.Vazad6.Vazad6StrengthenArmyView", {{"armyId", "107009"}});
  // The block goes from 700 to 550, down by 150, and the background from 0 to -150. The sprite
  // below that background keeps its own 0 because it moves along with its parent; shifting it as
  // well would put it 300 lower.
  EXPECT_EQ(player.front()->find("node_armySpr")->getPositionY(), 550);
  EXPECT_EQ(player.front()->find("spr_skillBg1")->getPositionY(), -150);
  EXPECT_EQ(player.front()->find("node_skillSpr1")->getPositionY(), 0);
}

TEST_F(Vazad6StrengthenViewTest, ASkillIsStrengthenedAsFarAsTheBuildingAllows) {
  openList();
  player.tap("btn_armyInfo");
  player.tapAt({350, 50});
  EXPECT_EQ(player.text("m_levelLabel"), "Lv.3/4");
  player.tap("m_strengthenBtn");
  player.tap("m_strengthenBtn");
  EXPECT_EQ(sent(), "armyskill.info armyskill.strengthen") << "once until the server has answered";
  reply("armyskill.strengthen", json(R"({"count": 1, "goods": {"itemId": "71", "count": 1},
                                         "skills": {"armyId": "107009", "skillId": "6100400", "level": 4}})"));
  EXPECT_EQ(player.text("m_levelLabel"), "Lv.4/4");
  // One item is left, and after the first strengthening of the day the price has gone from 10 to
  // 15.
  EXPECT_EQ(player.text("m_costLabel"), "1/15");
  EXPECT_FALSE(player.isEnabled("m_strengthenBtn"));
  game.popups.removeLast();
  EXPECT_EQ(player.text("txt_armySkill4"), "Lv.4 Wall");
  player.tapAt({50, 50});
  player.tap("m_strengthenBtn");
  EXPECT_EQ(sent(), "armyskill.info armyskill.strengthen") << "items are missing";
  Value(game.data["items"]["71"]).set("count", 10);
  // The clock jumps to another day. The count of strengthenings starts again, and the price falls
  // back from 15 to 10, which the 10 items just cover.
  game.clocks.set(1700100000);
  player.tap("m_strengthenBtn");
  EXPECT_EQ(lastSent()["skillId"], "6100100") << "enough for the first one of a day";
  // The reply stays away for so long that the wait runs out. The button remains closed until
  // armyskill.info has told the real level.
  player.tick(16);
  EXPECT_FALSE(player.isEnabled("m_strengthenBtn")) << "nobody knows whether it has been strengthened";
  reply("armyskill.info", json(R"({"count": 1, "skills": {"armyId": "107009", "skillId": "6100100", "level": 1}})"));
  EXPECT_EQ(player.text("m_levelLabel"), "Lv.1/4");
  // The 10 items do not cover the next price of 15, yet the button is open. Missing items hold
  // back the request at the tap; they do not disable the button.
  EXPECT_TRUE(player.isEnabled("m_strengthenBtn"));
}

TEST_F(Vazad6StrengthenViewTest, EachStrengtheningOfADayTakesWhatWasShown) {
  Value(game.data["items"]["71"]).set("count", 100);
  openList();
  player.tap("btn_armyInfo");
  player.tapAt({350, 50});
  player.tap("m_strengthenBtn");
  // The request for the fourth skill is still open when its screen closes. The screen of the first
  // skill then shows the old price of 10, and a tap there must send nothing, or the player would
  // pay 15.
  game.popups.removeLast();
  player.tapAt({50, 50});
  EXPECT_EQ(player.text("m_costLabel"), "100/10");
  player.tap("m_strengthenBtn");
  reply("armyskill.strengthen", json(R"({"count": 1, "goods": {"itemId": "71", "count": 90},
                                         "skills": {"armyId": "107009", "skillId": "6100400", "level": 4}})"));
  EXPECT_EQ(player.text("m_costLabel"), "90/15");
  EXPECT_EQ(sent(), "armyskill.info armyskill.strengthen");
  EXPECT_TRUE(player.isEnabled("m_strengthenBtn"));
}

}  // namespace
}  // namespace kingdom
