/*
 * Drives the main dragon screen the way a player does: an event opens it, arrows turn it, buttons
 * are tapped and time passes. Between these steps the tests change the game's data, often followed
 * by a refresh message. The outcome is read from labels, from the calls made to controllers and
 * from the dragon records in the login data. Some results come in only with a tick, so a second
 * tap made before it meets a request that is still open.
 */
#include "DragonFixture.h"

namespace kingdom {
namespace {

struct Gifts : PopupView {
  Gifts() { setName("gifts"); }
};
const StandInScreen<Gifts> gifts{"game.NewDragon.DragonSendGiftView_New"};

class DragonMainViewTest : public DragonTest {
 protected:
  DragonMainViewTest() { place("DragonMainView", "m_arrowNode", {320, 400}, {}); }
  void open() { fire("onOpen_DragonList_New"); }
  // The name is compared from its start, since a level may follow it as in "Ice:Lv.1". Three taps
  // go once around ice, fire and sea. A failed ASSERT leaves just this helper; the test itself
  // runs on.
  void turnTo(std::string_view name) {
    for (int i = 0; i < 3 && player.text("m_dragonName").find(name) != 0; ++i) player.tap("rightArrowBtn");
    ASSERT_EQ(player.text("m_dragonName").find(name), 0u);
  }
  bool isShown(std::string_view node) { return game.popups.top()->find(node)->isVisible(); }
};

TEST_F(DragonMainViewTest, TheArrowsGoAroundAndThePlaceIsRemembered) {
  open();
  EXPECT_EQ(player.text("m_dragonName"), "Ice:Lv.1");
  player.tap("leftArrowBtn");
  EXPECT_EQ(player.text("m_dragonName"), "Sea");
  game.popups.removeAll();
  open();
  EXPECT_EQ(player.text("m_dragonName"), "Sea");
  game.popups.removeAll();
  fire("purge_controller");
  open();
  EXPECT_EQ(player.text("m_dragonName"), "Ice:Lv.1") << "another player's own place";
  player.tap("leftArrowBtn");

  // The remembered place is the last one, Sea, which the shorter list no longer has. The view must
  // then show a dragon that the player owns.
  Value(game.data["groups"]).set("dragon_base", nullptr);  // the list is shorter now
  change("d1", "exp", 1);
  EXPECT_FALSE(isShown("m_huoQuNode"));
  Value(game.data["login"]).set("userPetDragonList", nullptr);
  game.notifications.post("msg_dragon_refresh_view");
  EXPECT_EQ(player.text("m_dragonName"), "");
  // With no dragon left the arrow has nowhere to go; the tap just must not fail.
  player.tap("rightArrowBtn");
}

TEST_F(DragonMainViewTest, AnEggIsMadeOfItsPiecesAndUsed) {
  open();
  // Sets both counts afresh and refreshes the view, so the cases don't build on each other.
  const auto title = [&](int pieces, int eggs) {
    setCount("601", pieces);
    setCount("602", eggs);
    game.notifications.post("msg_dragon_refresh_view");
    return player.text("m_getDragonBtn");
  };
  turnTo("Sea");
  EXPECT_EQ(title(0, 0), "164950");
  EXPECT_FALSE(isShown("m_nowLabel"));
  // Three pieces of ten leave the button without a title and show the count instead. An egg, or
  // pieces enough for one, give it the same title.
  EXPECT_EQ(title(3, 0), "");
  EXPECT_EQ(player.text("m_nowLabel") + player.text("m_totalLabel"), "3/10");
  EXPECT_EQ(title(0, 1), "146314");
  EXPECT_EQ(title(10, 0), "146314");

  // Twenty pieces would do for two eggs. The button is tapped again and again within half a second
  // while m_huoQuNode shows, so a single fuse call means that the further taps were ignored.
  setCount("601", 20);
  player.tap("m_getDragonBtn");
  for (int i = 0; i < 10; ++i) {
    if (isShown("m_huoQuNode")) player.tap("m_getDragonBtn");
    player.tick(0.05);
  }
  EXPECT_EQ(game.callsOf("ToolController", "useToolForFuse").size(), 1u);
  EXPECT_EQ(asked("ToolController", "useTool"), json("[602, 1, true]"));
  EXPECT_EQ(game.data["login"]["userPetDragonList"].size(), 3u);
  EXPECT_FALSE(isShown("m_huoQuNode"));
}

TEST_F(DragonMainViewTest, ADragonComesAlsoWhenItsPlayerHasGoneOn) {
  setCount("601", 10);
  open();
  turnTo("Sea");
  player.tap("m_getDragonBtn");
  // The view is gone before time has passed; using the new egg must not depend on it.
  game.popups.removeAll();
  player.tick(1);
  EXPECT_EQ(game.data["login"]["userPetDragonList"].size(), 3u);
}

TEST_F(DragonMainViewTest, PiecesThatHaveComeAreCountedAtOnce) {
  open();
  turnTo("Sea");
  setCount("601", 3);
  // The count has to follow this message by itself, without msg_dragon_refresh_view.
  game.notifications.post("msg.tool.change");
  EXPECT_EQ(player.text("m_nowLabel"), "3");
}

TEST_F(DragonMainViewTest, AnEggHatchesWhileThePlayerLooksAtIt) {
  open();
  // No tap and no message: time alone takes d2, the second record, to state 3.
  player.tick(62);
  EXPECT_EQ(game.data["login"]["userPetDragonList"][1]["dragonState"], 3);
}

TEST_F(DragonMainViewTest, EachDragonIsAskedAboutInItsTime) {
  change("d1", "travelInfo", {{"travelState", 1}, {"travelType", 1}, {"travelEndTime", 1700000050000}});
  open();
  // The view opens at Ice, so this time passes with d1, the fire dragon, off screen. After turning
  // to it one second must be enough.
  player.tick(62);
  turnTo("Fire");
  player.tick(1);
  EXPECT_EQ(game.data["login"]["userPetDragonList"][0]["travelInfo"]["travelState"], 2);
}

TEST_F(DragonMainViewTest, AHatchedEggIsOpenedOnce) {
  open();
  EXPECT_TRUE(game.callsOf("DragonController", "dragonHatchingFinish").empty());
  change("d2", "dragonState", 2);
  game.notifications.post("msg_dragon_refresh_view");
  player.tick(1);
  EXPECT_EQ(game.callsOf("DragonController", "dragonHatchingFinish").size(), 1u);
  EXPECT_EQ(game.data["login"]["userPetDragonList"][1]["dragonState"], 3);
}

TEST_F(DragonMainViewTest, TheOpeningIsAskedForInEachStateOfAnEgg) {
  open();
  // Gives the number of calls so far, not of new ones: state 0 adds one, state 1 none and state 2
  // another.
  const auto askedAs = [&](int state) {
    change("d2", "dragonState", state);
    game.notifications.post("msg_dragon_refresh_view");
    return game.callsOf("DragonController", "dragonHatchingFinish").size();
  };
  EXPECT_EQ(askedAs(0), 1u);
  EXPECT_EQ(askedAs(1), 1u) << "it still hatches";
  EXPECT_EQ(askedAs(2), 2u);
}

TEST_F(DragonMainViewTest, ATapOnTheStateMakesTheDragonActive) {
  open();
  change("d2", "dragonState", 3);
  // In a march the tap ends in a hint. Afterwards it leads to a question first, and the third tap
  // meets a dragon that is active already.
  change("d2", "inMarch", 1);
  player.tap("m_curStateSpr");
  change("d2", "inMarch", 0);
  player.tap("m_curStateSpr");
  game.dialogs.answer(true);
  player.tick(1);
  player.tap("m_curStateSpr");
  EXPECT_EQ(game.hints, (std::vector<std::string>{"164580", "164582", "164563"}));
}

TEST_F(DragonMainViewTest, AttributesEndWithTheLastLevel) {
  game.data.set("effects", json(R"({"487": 25, "488": 2})"));
  open();
  turnTo("Fire");
  EXPECT_EQ(player.text("m_gongJiLabel"), "164433(12.5)");
  EXPECT_EQ(player.text("m_shangHaiLabel"), "164436(14.5%)");
  EXPECT_EQ(player.text("m_jianGeLabel"), "164435(2)");
  change("d1", "itemId", "fire2");
  EXPECT_EQ(player.text("m_labelDes"), "10010722");
  player.tap("m_pControlButton1");
  EXPECT_EQ(game.hints.back(), "164504");
  // The text shown for the last level must be cleared when another dragon takes its place.
  turnTo("Ice");
  EXPECT_EQ(player.text("m_labelDes"), "");
}

TEST_F(DragonMainViewTest, ExchangesNeedIntimacyRestAndRoom) {
  open();
  turnTo("Fire");
  player.tap("m_zhongChengButton");
  EXPECT_EQ(player.text("m_intimacy"), "50/100");
  EXPECT_EQ(player.text("m_chatLabel"), "+10");
  // Old hints are cleared first, so an empty result means that this very tap gave none.
  const auto told = [&](const char* button) {
    game.hints.clear();
    player.tap(button);
    return game.hints.empty() ? "" : game.hints.front();
  };
  EXPECT_EQ(told("m_greetBtn"), "164327(50%)");
  EXPECT_EQ(told("m_chatBtn"), "");
  player.tick(1);
  // The chat has added its 10 to the 50 and started a rest of about an hour, in which a further
  // tap is turned down.
  EXPECT_EQ(player.text("m_intimacy"), "60/100");
  EXPECT_EQ(player.text("m_chatLabel").substr(0, 6), "00:59:");
  EXPECT_EQ(told("m_chatBtn"), "164352");

  change("d1", "friendly", 97);
  EXPECT_EQ(told("m_fondleBtn"), "");
  ASSERT_TRUE(game.dialogs.waiting());
  EXPECT_EQ(question(), "164419");
  game.dialogs.answer(true);
  player.tick(1);
  EXPECT_EQ(told("m_handshakeBtn"), "164420");
  // In doubles 0.58 * 100 is 57.99999999999999, so a percentage that is simply cut off would miss
  // the threshold.
  change("d1", "friendly", 58);
  EXPECT_EQ(told("m_greetBtn"), "") << "58 of 100 is enough for 58%";
}

TEST_F(DragonMainViewTest, GiftsAreGivenOrLookedFor) {
  open();
  turnTo("Fire");
  player.tap("m_zhongChengButton");
  EXPECT_EQ(player.text("m_giftLabel"), "165094");
  setCount("502", 1);
  game.notifications.post("msg_dragon_refresh_view");
  EXPECT_EQ(player.text("m_giftLabel"), "164328");
  player.tap("m_giftBtn");
  EXPECT_EQ(game.popups.top()->getName(), "gifts");
}

}  // namespace
}  // namespace kingdom
