/*
 * Plays the merchant's offer, four cakes for two chests, from the request for it to accepting,
 * postponing or declining. The offer and the outcome of a trade arrive a little later, so tests
 * let time pass with tick, and leave it out where they want to catch the window in between. The
 * view and the trade entry in the game data share the offer, which therefore outlives a closed
 * window.
 */
#include "GameFixture.h"
#include "engine/Label.h"
#include "value/Json.h"

namespace kingdom {
namespace {

class MerchantExchangeViewTest : public GameTest {
 protected:
  MerchantExchangeViewTest() {
    // Exactly the four cakes the offer wants are held, and no chest, so a single trade leaves 0
    // and 2, and a second one would show at once.
    game.data = json(R"({
      "items": {"501": {"name": "Cake", "des": "sweet", "count": 4, "icon": "cake"},
                "502": {"name": "Chest", "type": 3, "para": "2500", "count": 0, "icon": "chest"}},
      "rows": {"501": {"icon": "cake"}, "502": {"icon": "chest"}},
      "trade": {"offer": {"m_haveToolId": 501, "m_haveToolNum": 4, "m_exchangeId": 502, "m_exchangeNum": 2,
                          "m_superValue": "1"}}
    })");
    place("MerchantexchangeViewLua", "m_bgN", {100, 100}, {400, 400});
    place("MerchantexchangeViewLua", "m_bg1", {120, 300}, {100, 100});
    place("MerchantexchangeViewLua", "m_bg2", {320, 300}, {100, 100});
    place("MerchantexchangeViewLua", "m_btnleftB", {200, 150}, {90, 40});
    place("MerchantexchangeViewLua", "m_btnrightB", {400, 150}, {90, 40});
  }
  // The short tick lets the offer arrive; before that the window opens but its accept button does
  // nothing.
  void open() {
    fire("onOpen_MerchantExchangeView");
    player.tick(0.2);
  }
  std::int64_t count(const char* item) { return game.data["items"][item]["count"].integer(); }
};

TEST_F(MerchantExchangeViewTest, TheItemsChangeHandsOnce) {
  fire("onOpen_MerchantExchangeView");
  player.tap("113208");
  EXPECT_TRUE(game.callsOf("MerchantExchangeController", "startExchangeOperInfoYES").empty()) << "not seen yet";
  player.tick(0.2);
  EXPECT_EQ(player.text("m_lefthaveL"), "113207(4)");
  EXPECT_TRUE(player.sees("m_superValue"));
  player.tap("113208");
  // Closing and reopening the window during a trade must not make a second one possible: the next
  // tap sends nothing, and the counts change once.
  game.popups.removeAll();
  fire("onOpen_MerchantExchangeView");
  player.tap("113208");
  player.tick(0.2);
  EXPECT_EQ(count("501"), 0);
  EXPECT_EQ(count("502"), 2);
  EXPECT_EQ(game.callsOf("MerchantExchangeController", "startExchangeOperInfoYES").size(), 1u);
  EXPECT_EQ(game.popups.size(), 0u);
  EXPECT_EQ(posted("trade.ok.resume").size(), 2u);
}

TEST_F(MerchantExchangeViewTest, ARefusedTradeCanBeTriedAgain) {
  open();
  player.tap("113208");
  // Drops the pending answer, so the trade stays open and the button disabled until the
  // notification gives it back.
  engine.scene().stopAllActions();  // the game's answer among them
  EXPECT_FALSE(player.isEnabled("113208"));
  game.notifications.post("del.cur.waite");
  player.tick(0.2);
  EXPECT_TRUE(player.isEnabled("113208"));
}

TEST_F(MerchantExchangeViewTest, WhoHasTooLittleIsToldSo) {
  // One fewer than the four that are asked for: the amount turns red, and the tap leads to a
  // question instead of a trade.
  Value(game.data["items"]["501"]).set("count", 3);
  open();
  const auto held = std::dynamic_pointer_cast<Label>(player.find("m_lefthaveL"));
  EXPECT_EQ(held->getColor(), (Color{200, 0, 0}));
  player.tap("113208");
  EXPECT_EQ(question(), "113214");
  game.dialogs.answer(true);
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(MerchantExchangeViewTest, AnOfferCanBeKeptForLaterOrDeclinedForGood) {
  open();
  player.tap("113209");
  // No keeps the offer in the game data. The reopened window shows it without a tick, and the
  // request count stays at 1.
  game.dialogs.answer(false);
  EXPECT_EQ(game.popups.size(), 0u);
  fire("onOpen_MerchantExchangeView");
  EXPECT_EQ(player.text("m_rightlabelL"), "2") << "without another request";
  EXPECT_EQ(game.callsOf("MerchantExchangeController", "startGetExchangeInfo").size(), 1u);
  player.tap("113209");
  // Yes removes the offer for good and leaves the cakes untouched.
  game.dialogs.answer(true);
  player.tick(0.2);
  EXPECT_FALSE(game.data["trade"].has("offer"));
  EXPECT_EQ(count("501"), 4);
}

TEST_F(MerchantExchangeViewTest, AFingerTellsAboutAnItemAndBesideThePanelCloses) {
  open();
  // The point lies in m_bg1, which spans x 120 to 220 and y 300 to 400. The description lasts as
  // long as the finger is down.
  engine.touch(TouchPhase::Began, {150, 350});
  EXPECT_EQ(player.text("m_desLabel"), "sweet");
  engine.touch(TouchPhase::Ended, {150, 350});
  EXPECT_FALSE(player.find("m_bgN") && player.sees("m_desNode"));
  // A touch that begins beside the panel but ends on it must not close the window; the tap after
  // it does both beside the panel.
  engine.touch(TouchPhase::Began, {50, 50});
  engine.touch(TouchPhase::Ended, {300, 400});
  EXPECT_EQ(game.popups.size(), 1u);
  player.tapAt({50, 50});
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(MerchantExchangeViewTest, TheGameTakesEachAnswerToItsRequests) {
  layer->call("ExchangeOperateYESCommand.send");
  EXPECT_EQ(sent(), "trade.exchange");
  refuse("trade.exchange", "E1");
  // The error is handed to the controller, and no hint is shown on the way, so telling the player
  // is left to whoever takes it.
  EXPECT_EQ(asked("MerchantExchangeController", "endExchangeOperInfoYES"), json(R"([{"errorCode": "E1"}])"));
  EXPECT_TRUE(game.hints.empty());
}

}  // namespace
}  // namespace kingdom
