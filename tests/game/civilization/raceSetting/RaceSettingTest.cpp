/*
 * Tests the two screens on which a player chooses or changes a civilization: one with large cards
 * and unfolding bars, the other with icons. The constructor fills the civilization data, logs in
 * and lays out the nodes; a test then turns to a civilization, taps the buy button, answers the
 * question and plays the server. A change counts once the server reports success, and the request
 * outlives both its screen and its timeout. Much here therefore depends on the order of question,
 * answer and reply.
 */
#include "../CivilizationFixture.h"

namespace kingdom {
namespace {

/// A change takes two seals, of which Ann has three.
class RaceSettingTest : public CivilizationTest {
 protected:
  RaceSettingTest() {
    // Writing through this handle changes the entry in game.data itself. Bars split the texts into
    // parts, and semicolons split a part into entries. The titles have no leading part but the
    // other fields do: Castle takes the second part, Gate and Tower, Heroes the third, Wulf, and
    // nothing is left for Dragons.
    Value second = game.data["groups"]["civilization"]["3"];
    second.set("unlock_dialog", "Castle|Heroes|Dragons")
        .set("unlock_id", "1|2;3|4")
        .set("unlock_name", "x|Gate;Tower|Wulf")
        .set("unlock_desc", "x|Strong;High|Brave")
        .set("unlock_icon", "x|gate;tower|wulf")
        .set("unlock_special_dialog", "x|+1;+2|+3");
    game.data.set("items", json(R"({"211500": {"name": "Seal", "count": 3}})"));
    game.data.set("rows", json(R"({"211500": {"name": "Seal"}})"));
    // The keys count from 0 while the types count from 1, so race_2 stands for type 3, East.
    // Choosing type 1 likewise sets race to 0 in a test below.
    game.data.set("missingResources", json(R"({"race_2": true})"));
    logIn();
    layouts.configure(json(R"({
      "RaceSettingView_new": {"nodes": {"m_middleNode": {"at": [0, 200], "size": [640, 700]},
        "m_buyNode": {"at": [0, 0], "size": [640, 200]}, "m_buyButton": {"at": [320, 60], "size": [200, 60], "in": "m_buyNode"}}},
      "RaceSettingMidCell": {"size": [640, 1136], "nodes": {
        "node_bottom": {"at": [0, 300], "size": [640, 80]}, "node_top": {"at": [0, 600], "size": [640, 80]},
        "m_desLabel": {"in": "m_desNode"}, "m_listTableView": {"at": [0, 390], "size": [640, 200], "in": "m_unfoldNode"}}},
      "RaceSettingBarCell": {"size": [640, 80], "nodes": {"m_barButton": {"at": [320, 40], "size": [600, 70]},
                                                          "m_btnLabel1": {"at": [100, 40]}}},
      "RaceSettingIconCell": {"size": [100, 100]},
      "RaceSettingView": {"nodes": {"m_buildBG": {"at": [20, 100], "size": [600, 900]},
                                    "m_buyButton": {"at": [320, 60], "size": [200, 60]}}}
    })"));
  }
  void open(const char* type = "2") {
    fire("onCivilizationEvent", Value(type).integer(), "openRaceSettingView");
    player.tick(1);
  }
  // Turning a card takes time, so a second passes before the next tap or check.
  void turn(const char* button) {
    player.tap(button);
    player.tick(1);
  }
};

TEST_F(RaceSettingTest, TheCardsGoRoundWithAPlaceForThoseToCome) {
  open("0");
  EXPECT_TRUE(player.sees("Midland"));
  EXPECT_EQ(player.text("m_numLabel"), "3/2");
  // The circle is Midland, North, East and then the card for those to come, so one step left of
  // Midland is that last card. It has nothing to buy and hides the buy node.
  turn("m_leftButton");
  EXPECT_EQ(player.text("m_noLabel"), "102515");
  EXPECT_FALSE(player.sees("m_buyNode"));
  turn("m_rightButton");
  turn("m_rightButton");
  EXPECT_TRUE(player.sees("North"));
  // North is the player's own civilization, so it cannot be chosen again.
  EXPECT_FALSE(player.isEnabled("m_buyButton"));
  EXPECT_EQ(player.text("m_selectLabel"), "5530085");
  turn("m_rightButton");
  EXPECT_TRUE(player.isEnabled("m_buyButton"));
  openWindow("game.civilization.raceSetting.RaceSettingView_new", {{"sel_type", 9}});
  EXPECT_EQ(player.text("m_noLabel"), "102515") << "the last card";
}

TEST_F(RaceSettingTest, WhatIsAskedDependsOnTheChoiceAndItsPictures) {
  const struct {
    int own;
    int chosen;
    const char* question;
  } cases[] = {
      {0, 1, "5530027(Midland)"},
      {0, 3, "5530002(East)"},
      {2, 1, "5530028(25, Midland)"},
      {2, 3, "5530003(25, East)"},
  };
  game.data.set("effects", json(R"({"2284": 5})"));
  // Two things select the question: whether the player already has a civilization, and whether the
  // pictures of the chosen one are missing, as they are for East. The effect of 5 lowers the
  // number in the question from 30 to 25. Declining leaves no request behind, and removing the
  // popups gives the next case a fresh screen.
  for (const auto& [own, chosen, wanted] : cases) {
    setPlayer("civilizationType", own);
    openWindow("game.civilization.raceSetting.RaceSettingView_new", {{"sel_type", chosen}});
    player.tap("m_buyButton");
    EXPECT_EQ(question(), wanted);
    game.dialogs.answer(false);
    game.popups.removeAll();
  }
  EXPECT_EQ(sent(), "");
}

TEST_F(RaceSettingTest, ThePlayerBelongsToWhatHeAgreedTo) {
  // The report keeps the prestige in all three civilizations, which is why 500 can be shown right
  // after the change to the first one, before the server sends a new report.
  civilization().setAllCivPrestige(report(500, 4500, 0), true);
  open("0");
  player.tap("m_buyButton");
  game.dialogs.answer(true);
  EXPECT_EQ(lastSent(), json(R"({"civilization_type": 1})"));
  turn("m_leftButton");
  turn("m_leftButton");
  EXPECT_TRUE(player.sees("East"));
  EXPECT_FALSE(player.isEnabled("m_buyButton")) << "one change at a time";
  reply("civilization.change", {{"success", "1"}});
  EXPECT_EQ(civilization().getCivilizationType(), 1);
  EXPECT_EQ(civilization().getCivilizationPrestige(), 500) << "before the next report";
  EXPECT_EQ(game.data["race"], Value(0));
  EXPECT_EQ(game.popups.size(), 0u);
  EXPECT_EQ(sent(), "civilization.change civilization.prestige.info");
}

TEST_F(RaceSettingTest, AnAnswerCountsWithoutItsScreen) {
  open("0");
  player.tap("m_buyButton");
  game.dialogs.answer(true);
  player.tap("m_closeButton");
  EXPECT_EQ(game.popups.size(), 0u);
  // The screen is gone by now, so handling the answer must not rely on any of its nodes.
  reply("civilization.change", {{"success", "1"}});
  EXPECT_EQ(civilization().getCivilizationType(), 1);
}

TEST_F(RaceSettingTest, WhatWasFreeWhenItWasAskedTakesNoItemsAfterALateAnswer) {
  setPlayer("civilizationType", 0);
  open("0");
  player.tap("m_buyButton");
  game.dialogs.answer(true);
  // After 16 seconds the first request no longer blocks the button, yet its answer may still come.
  // It does so while the free question about North is open and makes the player a member of
  // Midland. Agreeing now would cost seals that the question never mentioned, so no second change
  // is sent.
  player.tick(16);
  turn("m_rightButton");
  player.tap("m_buyButton");
  EXPECT_EQ(question(), "5530027(North)");
  reply("civilization.change", {{"success", "1"}});
  game.dialogs.answer(true);
  EXPECT_EQ(civilization().getCivilizationType(), 1);
  EXPECT_EQ(sent(), "civilization.change civilization.prestige.info");
}

TEST_F(RaceSettingTest, ARefusalLeavesAllAsItWas) {
  open("0");
  player.tap("m_buyButton");
  game.dialogs.answer(true);
  refuse("civilization.change", "E1");
  EXPECT_EQ(civilization().getCivilizationType(), 2);
  EXPECT_TRUE(player.isEnabled("m_buyButton"));
  player.tap("m_buyButton");
  game.dialogs.answer(true);
  // An answer without an error can still be a refusal: success has to be 1 for the change to
  // count.
  reply("civilization.change", {{"success", "0"}});
  EXPECT_EQ(civilization().getCivilizationType(), 2);
}

TEST_F(RaceSettingTest, WhoLacksTheItemsIsShownWhereToGetThem) {
  Value(game.data["groups"])
      .set("staff_get", json(R"({"1": {"item_id": "211500", "method": "1", "desc": "d"}})"))
      .set("staff_get_method", json(R"({"1": {"type": "11", "desc": "Store"}})"));
  open("0");
  Value(game.data["items"]["211500"]).set("count", 1);
  player.tap("m_buyButton");
  // With one seal where two are needed, a second popup opens above the screen instead of the
  // question.
  EXPECT_EQ(game.popups.size(), 2u);
  game.popups.removeLast();
  Value(game.data["items"]["211500"]).set("count", 2);
  player.tap("m_buyButton");
  EXPECT_EQ(question(), "5530028(30, Midland)") << "the items count at once";
}

TEST_F(RaceSettingTest, WithoutAKnownPriceThereIsNoChange) {
  fire("onInitConfigData", json(R"({"civilization": {"k1": "30"}})"));
  open("0");
  player.tap("m_buyButton");
  EXPECT_EQ(question(), "5530030");
  game.dialogs.answer(true);
  // Although the question was answered with yes, no change request has gone out.
  EXPECT_EQ(lastSent(), json("{}"));
}

TEST_F(RaceSettingTest, TheGuideWaitsForAChoice) {
  game.data.set("tutorial", true);
  open("2");
  EXPECT_EQ(game.callsOf("GuideController", "removeGuidView").size(), 1u);
  EXPECT_FALSE(player.sees("m_closeButton"));
  EXPECT_EQ(asked("CCCommonUtilsForLua", "setHardExitEnabled"), json("[false]"));
  // Two turns to the left end on East, whose missing pictures lead to the extra question after the
  // change. The guide goes on once that question is answered too.
  turn("m_leftButton");
  turn("m_leftButton");
  player.tap("m_buyButton");
  game.dialogs.answer(true);
  reply("civilization.change", {{"success", "1"}});
  EXPECT_EQ(question(), "5530010") << "the pictures are still to be downloaded";
  game.dialogs.answer(true);
  EXPECT_EQ(game.callsOf("ImperialScene", "onSetCivilizationFinish").size(), 1u);
  EXPECT_EQ(game.popups.size(), 0u);
  EXPECT_EQ(asked("CCCommonUtilsForLua", "setHardExitEnabled"), json("[true]"));
}

TEST_F(RaceSettingTest, OneBarOfACardIsOpenAtATime) {
  openWindow("game.civilization.raceSetting.RaceSettingView_new", {{"sel_type", 3}});
  const auto bar = [this](const char* title) { return player.find(title)->getParent()->getParent()->getPositionY(); };
  EXPECT_TRUE(player.sees("Far"));
  player.tap("Heroes");
  EXPECT_TRUE(player.sees("Wulf"));
  EXPECT_FALSE(player.sees("Far"));
  EXPECT_DOUBLE_EQ(bar("Castle"), 300);
  EXPECT_DOUBLE_EQ(bar("Heroes"), 220);
  // The first bar stays at 300 and a closed bar takes 80, so Heroes is at 220. The unfolded part
  // fills the 300 between node_bottom and node_top, which puts Dragons at 220 - 80 - 300 = -160.
  // With Castle open instead, Heroes is at 300 - 80 - 300 = -80.
  EXPECT_DOUBLE_EQ(bar("Dragons"), -160);
  player.tap("Castle");
  EXPECT_TRUE(player.sees("Gate"));
  EXPECT_DOUBLE_EQ(bar("Heroes"), -80);
  player.tap("Dragons");
  EXPECT_FALSE(player.sees("Gate")) << "nothing is known of dragons";
  // Tapping the open bar closes it, and with no bar open the description of the civilization
  // returns.
  player.tap("Dragons");
  EXPECT_TRUE(player.sees("Far"));
}

TEST_F(RaceSettingTest, AFingerEitherTurnsTheCardsOrScrolls) {
  open("0");
  const Point at{320, 500};
  engine.touch(TouchPhase::Began, at);
  // The first clear movement decides what the finger does. It is mostly vertical here, so the long
  // way to the left afterwards does not turn the cards.
  engine.touch(TouchPhase::Moved, at + Point{5, 40});
  engine.touch(TouchPhase::Moved, at + Point{-300, 40});
  EXPECT_TRUE(player.sees("m_buyNode"));
  engine.touch(TouchPhase::Ended, at + Point{-300, 40});
  player.tick(1);
  EXPECT_TRUE(player.sees("Midland"));
  engine.touch(TouchPhase::Began, at);
  engine.touch(TouchPhase::Moved, at + Point{-200, 0});
  EXPECT_FALSE(player.sees("m_buyNode"));
  // The cards end at y 200, so this point is below them and completes the turn while the finger is
  // still down. Later moves and the release must not turn a second card.
  engine.touch(TouchPhase::Moved, {20, 50});
  player.tick(1);
  engine.touch(TouchPhase::Moved, {10, 50});
  EXPECT_TRUE(player.sees("m_buyNode")) << "the finger has left the cards";
  engine.touch(TouchPhase::Ended, at + Point{-300, 0});
  player.tick(1);
  EXPECT_TRUE(player.sees("North"));
  EXPECT_TRUE(player.sees("m_buyNode"));
}

TEST_F(RaceSettingTest, TheOtherScreenShowsOneCivilizationWithIcons) {
  // Within this test the lambda hides the fixture's open(), which shows the other screen.
  const auto open = [](int type) {
    openWindow("game.civilization.raceSetting.RaceSettingView", {{"showType", type}, {"sel_type", 3}});
  };
  open(0);
  EXPECT_EQ(player.text("m_titleLabel"), "East");
  EXPECT_TRUE(player.sees("Gate"));
  // Dragging to the left goes from East back to North here, while the right button goes forward:
  // East, then round to Midland. This circle has no card for civilizations to come.
  player.drag("m_buildBG", {-150, 0});
  EXPECT_EQ(player.text("m_titleLabel"), "North");
  player.drag("m_buildBG", {-150, 90});
  EXPECT_EQ(player.text("m_titleLabel"), "North") << "too steep";
  player.tap("m_rightButton");
  player.tap("m_rightButton");
  EXPECT_EQ(player.text("m_titleLabel"), "Midland");
  player.tap("m_buyButton");
  EXPECT_EQ(question(), "5530028(30, Midland)");
  game.dialogs.answer(false);
  player.tapAt({5, 5});
  EXPECT_EQ(game.popups.size(), 0u);
  open(1);
  // With showType 1 a tap beside the background does not close the screen, as it did with 0.
  player.tapAt({5, 5});
  EXPECT_EQ(game.popups.size(), 1u);
}

TEST_F(RaceSettingTest, WithoutCivilizationsThereIsNothingToChoose) {
  Value(game.data["groups"]).set("civilization", {});
  EXPECT_FALSE(openWindow("game.civilization.raceSetting.RaceSettingView_new"));
  EXPECT_FALSE(openWindow("game.civilization.raceSetting.RaceSettingView"));
}

}  // namespace
}  // namespace kingdom
