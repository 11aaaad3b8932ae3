/*
 * Checks the window for giving gifts and the cave's intimacy layer. The window limits the number
 * of gifts by what the gauge still takes and by what the bag holds, and asks before any intimacy
 * would go to waste. Counts are changed behind the window's back, with or without a notification,
 * to see that the choice survives other news but not the loss of the gifts themselves.
 */
#include "DragonFixture.h"
#include "engine/Control.h"

namespace kingdom {
namespace {

class DragonGiftTest : public DragonTest {
 protected:
  DragonGiftTest() {
    // A gift is sent by its uuid and not by its item id, as the expected calls with "u503" show.
    for (const char* gift : {"501", "503"}) Value(game.data["items"][gift]).set("uuid", std::string("u") + gift);
    Value(game.data["items"]["503"]).set("para1", "30");
    // Taps go by position, so the gift list, the slider and the number field get places of their
    // own that do not overlap.
    place("DragonSendGiftView_New", "m_nodeProp1", {0, 300}, {640, 240});
    place("DragonSendGiftView_New", "m_sliderContainer", {0, 200}, {300, 20});
    place("DragonSendGiftView_New", "m_editBoxNode", {400, 200}, {100, 20});
  }
  void open(int cakes) {
    setCount("503", cakes);
    openWindow("game.NewDragon.DragonSendGiftView_New", {{"index", 0}});
  }
  /// What the field shows after a number was typed.
  std::string choose(const std::string& count) {
    player.type("m_editBoxNode", count);
    // The edit box is the last child of its node. Its text is read after typing, so it shows the
    // number as the window has corrected it.
    const auto& parts = player.find("m_editBoxNode")->getChildren();
    return std::dynamic_pointer_cast<EditBox>(parts.back())->getText();
  }
};

TEST_F(DragonGiftTest, SoManyAreGivenAsFillTheGauge) {
  open(10);
  change("d1", "friendly", 30);
  EXPECT_EQ(player.text("m_descTxt"), "164330(30/100)");
  // 70 points are missing and each gift brings 30, so three fill the gauge, with 20 to spare.
  // Larger numbers fall back to three, and an empty field to one.
  for (const char* count : {"1", "2", "3"}) EXPECT_EQ(choose(count), count);
  EXPECT_EQ(choose(""), "1");
  EXPECT_EQ(choose("1,000"), "3");
  EXPECT_EQ(player.text("m_lblTimeTip"), "164331(90)");
  // Three gifts would make 120 of 100, so the window asks first. Two make only 90 and go without a
  // question, as the second half shows.
  player.tap("m_useBtn");
  game.dialogs.answer(false);
  EXPECT_TRUE(game.callsOf("DragonController", "addIntimacyByUsingTool").empty());

  choose("2");
  game.notifications.post("msg_dragon_refresh_view");
  EXPECT_EQ(player.text("m_lblTimeTip"), "164331(60)") << "other news leave the choice alone";
  player.tap("m_useBtn");
  // The second tap comes before the answer and must not give the gifts again.
  player.tap("m_useBtn");
  EXPECT_FALSE(game.dialogs.waiting());
  player.tick(1);
  EXPECT_EQ(game.callsOf("DragonController", "addIntimacyByUsingTool").size(), 1u);
  EXPECT_EQ(player.text("m_descTxt"), "164330(90/100)");
  change("d1", "friendly", 130);
  // Even a gauge that is already over its limit leaves one gift to choose.
  EXPECT_EQ(choose("5"), "1");
}

TEST_F(DragonGiftTest, WhatWasGivenElsewhereIsNotOfferedAnyMore) {
  open(10);
  // The other panel covers the window while the last gifts disappear. No notification is posted,
  // so the window has to look again when it comes back to the top.
  openPanel("game.sample.SampleMainView");
  setCount("503", 0);
  game.popups.removeLast();
  EXPECT_EQ(player.text("m_lblInfo"), "164355");
  player.tap("m_useBtn");
  EXPECT_TRUE(game.callsOf("DragonController", "addIntimacyByUsingTool").empty());
}

TEST_F(DragonGiftTest, AnotherGiftIsChosenWithATap) {
  setCount("501", 4);
  open(2);
  choose("2");
  EXPECT_EQ(player.text("m_lblTimeTip"), "164331(40)");
  // This tap hits the second gift in the list. The number goes back to one, so the tip falls from
  // 2 * 20 to 1 * 30.
  player.tapAt(player.find("m_nodeProp1")->convertToWorldSpace({195, 60}));
  EXPECT_EQ(player.text("m_lblTimeTip"), "164331(30)");
  player.tap("m_useBtn");
  EXPECT_EQ(asked("DragonController", "addIntimacyByUsingTool"), json(R"(["d1", "u503", 1])"));
}

TEST_F(DragonGiftTest, AnotherKindThatComesLeavesTheChoiceAlone) {
  open(2);
  // Item 501 stands before 503 in the dragon's list, so its arrival shifts the positions. The
  // choice must stay with the item and not with its place.
  setCount("501", 4);
  game.notifications.post("msg_dragon_refresh_view");
  player.tap("m_useBtn");
  EXPECT_EQ(asked("DragonController", "addIntimacyByUsingTool"), json(R"(["d1", "u503", 1])"));
}

TEST_F(DragonGiftTest, ThousandsStandApart) {
  // With so small a gift, the 50 missing points would take 5,000, so neither limit cuts 1,500
  // down.
  Value(game.data["items"]["503"]).set("para1", "0.01");
  open(2000);
  EXPECT_EQ(choose("1500"), "1,500");
}

TEST_F(DragonGiftTest, TheLastGiftClosesTheWindow) {
  open(1);
  player.tap("m_useBtn");
  player.tick(1);
  EXPECT_EQ(game.popups.size(), 0u);
  open(1);
  setCount("503", 0);
  game.notifications.post("msg.tool.change");
  EXPECT_EQ(game.popups.size(), 0u) << "the bag's news may come last";
  // A window opened without gifts stays and explains itself; only one that runs out closes.
  open(0);
  EXPECT_EQ(player.text("m_lblInfo"), "164355");
  player.tap("m_useBtn");
  EXPECT_EQ(game.popups.size(), 1u);
}

TEST_F(DragonGiftTest, TheCaveHasALayerForIntimacy) {
  place("DragonCave_New", "m_shareBtn", {600, 800}, {10, 10});
  openPanel("game.NewDragon.DragonCave_New", {{"uuid", "d1"}});
  const Point share = player.find("m_shareBtn")->convertToWorldSpace({5, 5});
  // Raises the layer above the share button placed beneath it. A tap that got through would open
  // the question about sharing.
  player.find("m_layerNode")->setZOrder(1);
  player.tap("m_intimacyBtn");
  player.tapAt(share);
  EXPECT_EQ(question(), "") << "the cave behind it isn't touched";
  game.popups.removeAll();
  openPanel("game.NewDragon.DragonFriendly_New", {{"uuid", "d1"}});
  EXPECT_EQ(player.text("m_intimacy"), "50/100");
  player.tap("m_chatBtn");
  player.tick(1);
  // The chat brings 10 points and starts a wait of an hour; the seconds are cut off because some
  // time has already passed.
  EXPECT_EQ(player.text("m_intimacy"), "60/100");
  EXPECT_EQ(player.text("m_chatLabel").substr(0, 6), "00:59:");
}

}  // namespace
}  // namespace kingdom
