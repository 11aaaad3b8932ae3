/*
 * Drives the subscription window as a player would, with events, taps and clock ticks, and reads
 * the outcome from labels and recorded payment calls. The fixture gives a pack and a month card
 * the same id, 9, and sizes the touchable parts so that taps can hit them. A test that needs an
 * offer calls sell before it opens the window, and moves the clock on before it looks for the
 * effect of a payment.
 */
#include "GameFixture.h"
#include "engine/Control.h"

namespace kingdom {
namespace {

class LuaSubscribeViewTest : public GameTest {
 protected:
  LuaSubscribeViewTest() {
    game.data = json(R"({"texts": {"9400580": "Price {0}", "9450197": "Subscribe", "169108": "Active"},
                         "monthCards": {"9": {"buy": false}},
                         "packs": [{"id": "9", "type": "300", "popup": 1, "dollar": "5"}]})");
    layouts["Lua_subscribeCardView"].size = Size{640, 852};
    place("Lua_subscribeCardView", "m_touchNode", {20, 60}, {600, 600});
    place("Lua_subscribeCardView", "m_buyBtn", {300, 200}, {200, 60});
    place("Lua_subscribeCardView", "m_linkNode", {60, 10}, {500, 40});
  }
  void sell() { fire("onPush_insertNewLibao", game.data["packs"].copy()); }
  std::size_t payments() const { return game.callsOf("LuaController", "callPayment").size(); }
};

TEST_F(LuaSubscribeViewTest, ASubscriptionIsPaidOnceAndThenActive) {
  sell();
  fire("open_SubscribeView");
  EXPECT_EQ(player.text("m_priceLabel"), "Price $5");
  EXPECT_TRUE(player.sees("9400577")) << "the last benefit";
  player.tap("Subscribe");
  // The clock has not moved since the first tap, so that payment is still under way and must not
  // be sent again.
  player.tap("m_buyBtn");
  EXPECT_EQ(payments(), 1u);
  EXPECT_EQ(asked("LuaController", "callPayment"), json(R"(["9"])"));
  player.tick(0.2);
  EXPECT_EQ(player.text("m_priceLabel") + player.text("m_buyBtn"), "ActiveActive");
  EXPECT_FALSE(player.isEnabled("m_buyBtn"));
}

TEST_F(LuaSubscribeViewTest, WithoutAnOfferNothingCanBePaid) {
  fire("open_SubscribeView");
  EXPECT_EQ(player.text("m_priceLabel"), "Price ");
  player.tap("m_buyBtn");
  // The notice is about pack 7, which was never offered here; the button must stay without effect
  // after it too.
  game.notifications.post("PAYMENT_COMMAND_RETURN", "7");
  player.tap("m_buyBtn");
  EXPECT_EQ(payments(), 0u);
}

TEST_F(LuaSubscribeViewTest, ItsDescriptionKeepsFingersOffTheButtons) {
  sell();
  fire("open_SubscribeView");
  player.tap("m_tipBtn");
  EXPECT_TRUE(player.sees("9400643"));
  // With the description open, this tap closes it and goes no further, so paying takes another
  // one.
  player.tap("Subscribe");
  EXPECT_EQ(payments(), 0u);
  EXPECT_FALSE(player.sees("9400643"));
  player.tap("Subscribe");
  EXPECT_EQ(payments(), 1u);
}

TEST_F(LuaSubscribeViewTest, SomeShopsRestorePurchasesAndWantTheTerms) {
  sell();
  engine.defaults.setStringForKey("subscription.terms", "https://example.org/terms");
  engine.platform = Platform::IOS;
  fire("open_SubscribeView");
  player.tap("m_restoreBtn");
  EXPECT_FALSE(player.isEnabled("m_restoreBtn"));
  EXPECT_EQ(game.callsOf("PayController", "restoreIOSCompletedTransactions").size(), 1u);
  player.tap("m_linkNode");
  EXPECT_EQ(asked("GameController", "goTurntoUrl")[0].text(), "https://example.org/terms");
  game.popups.removeAll();
  // The terms are still set at this point, so it is the platform that hides the three parts.
  engine.platform = Platform::Android;
  fire("open_SubscribeView");
  for (const char* part : {"m_restoreBtn", "m_tipBtn", "m_linkNode"}) EXPECT_FALSE(player.sees(part)) << part;
}

}  // namespace
}  // namespace kingdom
