/*
 * Checks the main screen of the civilizations: the player's own one on top, the others in a list
 * below, and the ways on to the shop and to the choice of a civilization. Tests open the screen,
 * answer its request with a report and then send further reports, touches or guide steps. The
 * points in a report decide level, title and bar, so the expected texts follow from the level
 * table of the shared fixture.
 */
#include "../CivilizationFixture.h"
#include "Noted.h"
#include "engine/Sprite.h"

namespace kingdom {
namespace {

// These two take the place of the real screens, so a test sees that one was opened and with which
// arguments without needing its contents.
const StandInScreen<Noted<1>> shop{"game.civilization.prestige.CivilizationShopView"};
const StandInScreen<Noted<2>> choice{"game.civilization.raceSetting.RaceSettingView_new"};

class CivilizationViewTest : public CivilizationTest {
 protected:
  CivilizationViewTest() {
    place("CivilizationView", "m_listTableView", {0, 100}, {640, 900});
    // Nodes that are tapped or touched need a place and a size of their own, and the cell's parts
    // hang under m_cellNode.
    place("CivilizationView", "m_guideNode4", {0, 0}, {10, 10});
    place("CivilizationView", "m_guideNode44", {500, 20}, {100, 60});
    layouts["CivilizationCell"].size = Size{640, 490};
    for (const char* node : {"m_guideNode11", "m_guideNode22", "m_guideNode33"})
      place("CivilizationCell", node, {0, 0}, {10, 10});
    place("CivilizationCell", "spr_bg", {0, 0}, {300, 150});
    place("CivilizationCell", "m_changeBtn", {400, 40}, {100, 60});
    for (const char* node : {"m_otherNameLabel", "m_otherAllNumTitleLabel", "spr_bg", "m_changeBtn"})
      layouts["CivilizationCell"].places[node].parent = "m_cellNode";
    game.data.set("pictureProgress", 40);
  }
  void open() {
    fire("onCivilizationEvent", {}, "openPrestigeMainView");
    reply("civilization.prestige.info", report(200, 4500, 9500));
  }
};

TEST_F(CivilizationViewTest, TheOwnCivilizationStandsAboveTheOthers) {
  fire("onCivilizationEvent", {}, "openPrestigeMainView");
  // Until the report has come the shop cannot be opened.
  EXPECT_FALSE(player.isEnabled("m_shopButton"));
  Value told = report(200, 4500, 9500);
  told.set("civilizationValueLimit", "12").set("civilization_score", "1234");
  reply("civilization.prestige.info", told);
  EXPECT_EQ(player.text("m_nameLabel"), "North");
  EXPECT_EQ(player.text("m_allNumLabel"), "190367(1,234)");
  EXPECT_EQ(player.text("m_prestigeLabel"), "Knight II");
  // 4500 points are level 3, which ends at 6000. The 200 and 9500 of the others give the lowest
  // and the highest level.
  EXPECT_TRUE(player.sees("4,500/6,000"));
  EXPECT_TRUE(player.sees("Attack(0.5)"));
  EXPECT_EQ(player.text("m_loadLabel"), "5530050(40)");
  EXPECT_EQ(player.text("m_otherNameLabel"), "Midland");
  EXPECT_EQ(player.text("m_otherNameLabel#2"), "East");
  EXPECT_EQ(player.text("m_otherAllNumTitleLabel#2"), "King");
  EXPECT_EQ(civilization().getCivilizationValueLimit(), 12);
}

TEST_F(CivilizationViewTest, WhatTheServerTellsUnaskedIsShownAtOnce) {
  open();
  Value told = report(1500, 4600, 9500);
  fire("onCivilizationEvent", told, "synCivPrestige");
  EXPECT_TRUE(player.sees("4,600/6,000"));
  EXPECT_EQ(player.text("m_otherAllNumTitleLabel"), "Rider");
  // This report holds the second civilization alone, which must not clear the others. The row is
  // copied before the change, so the one in the earlier report keeps its 4600.
  told.set("prestiges", Value::list({told["prestiges"][1].copy().set("civilization_prestige", 4700)}));
  fire("onCivilizationEvent", told, "synCivPrestige");
  EXPECT_TRUE(player.sees("4,700/6,000"));
  EXPECT_TRUE(player.sees("Rider")) << "the others stay";
  fire("onCivilizationEvent", {{"civilization_score", 7}}, "synCivPrestige");
  EXPECT_EQ(player.text("m_allNumLabel"), "190367(7)");
}

TEST_F(CivilizationViewTest, ALevelWithoutAnIconDoesNotKeepThatOfTheLastOne) {
  game.pictures.add("knight.png", {60, 60});
  open();
  const auto icon = [this] { return std::dynamic_pointer_cast<Sprite>(player.find("m_iconSprite"))->getFrameName(); };
  EXPECT_EQ(icon(), "knight.png");
  // 6500 points are level 4, whose row names no icon, so the frame of the knight has to be
  // cleared.
  fire("onCivilizationEvent", report(200, 6500, 9500), "synCivPrestige");
  EXPECT_EQ(player.text("m_prestigeLabel"), "Earl");
  EXPECT_EQ(icon(), "");
}

TEST_F(CivilizationViewTest, AFingerOnAnotherCivilizationTellsAboutIt) {
  open();
  const Point at = player.find("spr_bg")->convertToWorldSpace({20, 20});
  engine.touch(TouchPhase::Began, at);
  EXPECT_TRUE(player.sees("Old"));
  // Moving the finger 30 to the right is enough to close the description, before the finger is
  // lifted.
  engine.touch(TouchPhase::Moved, at + Point{30, 0});
  EXPECT_FALSE(player.sees("Old"));
  engine.touch(TouchPhase::Ended, at);
  player.tap("m_changeBtn#2");
  // The second cell belongs to East, which is type 3, since the player's own civilization is left
  // out of the list.
  EXPECT_EQ(Noted<2>::arguments["sel_type"], Value(3));
}

TEST_F(CivilizationViewTest, WhatTheGuideWaitsForComesFirst) {
  open();
  // Asking for a guide node also makes the screen wait for it. The first tap on the shop button
  // then only moves the guide on, with one popup still open, and the second tap opens the shop.
  EXPECT_EQ(layer->call("getGuideNodeByKey", "Civilization_guide4").object(), player.find("m_guideNode4"));
  player.tap("m_shopButton");
  EXPECT_EQ(posted("guide_index_change"), json(R"(["Civilization_guide4"])"));
  EXPECT_EQ(game.popups.size(), 1u);
  player.tap("m_shopButton");
  EXPECT_EQ(game.popups.size(), 2u);
  game.popups.removeLast();

  EXPECT_EQ(layer->call("getGuideNodeByKey", "Civilization_guide2").object(), player.find("m_guideNode2"));
  player.tap("m_guideNode22");
  EXPECT_EQ(posted("guide_index_change").size(), 2u);
  // An unknown key gives nothing, not a wrong node.
  EXPECT_TRUE(layer->call("getGuideNodeByKey", "Civilization_guide9").isNothing());
}

TEST_F(CivilizationViewTest, AnUploadedHeadTakesThePlaceOfTheChosenOne) {
  // The version 3 and the uid 7 make up the name of the uploaded picture, upload_7_3.png.
  setPlayer("picVer", 3);
  game.pictures.add("g003.png", {60, 60});
  game.pictures.add("upload_7_3.png", {68, 68});
  open();
  const auto head = [this] {
    const auto place = player.find("m_picNode");
    const auto portrait = place->getChildren().back();
    return std::dynamic_pointer_cast<Sprite>(portrait->getChildByTag(1));
  };
  ASSERT_TRUE(head());
  // The chosen head is shown first and is replaced within two ticks. The uploaded one, 68 wide, is
  // drawn at twice its size.
  EXPECT_EQ(head()->getFrameName(), "g003.png");
  player.tick(2);
  EXPECT_EQ(head()->getFrameName(), "upload_7_3.png");
  EXPECT_DOUBLE_EQ(head()->getScale(), 2);
}

}  // namespace
}  // namespace kingdom
