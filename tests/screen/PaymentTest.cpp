/*
 * Follows a shop payment from the tap to its delivery and checks when the button may be used
 * again. Payment sits on the button, but what is being paid is known by product outside of it, so
 * a screen that returns or a row that is reused finds it again. News and passing time drive the
 * tests; a payment without news is given up after about a minute, while one reported as paid waits
 * for its delivery.
 */
#include "screen/Payment.h"

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/PopupBaseView.h"
#include "GameFixture.h"
#include "engine/Control.h"
#include "game/utility/gameConst.h"

namespace kingdom {
namespace {

class PaymentTest : public GameTest {
 protected:
  void pay() {
    payment->start([this] { payInShop(product, [] { host("LuaController").call("callPayment", "p7"); }); });
  }
  std::size_t payments() const { return game.callsOf("LuaController", "callPayment").size(); }

  std::string product = "p7";
  // The order of these members matters, since each is added to the one before it.
  Ref<PopupBaseView> screen = engine.scene().add(make<PopupBaseView>());
  Ref<ControlButton> button = screen->add(make<ControlButton>());
  Ref<Payment> payment = button->add(make<Payment>());
};

TEST_F(PaymentTest, EachEndingBringsTheButtonBack) {
  payment->offer(product);
  for (const bool cancels : {false, true}) {
    game.data.set("cancelsPayments", cancels);
    pay();
    // The second tap falls into the running payment and must not reach the shop: two passes make
    // two payments, not four.
    pay();
    EXPECT_FALSE(button->isEnabled());
    engine.run(1);
    EXPECT_TRUE(button->isEnabled());
  }
  EXPECT_EQ(payments(), 2u);

  bool isLost = false;
  payInShop(
      "p7", [] {}, {}, [&] { isLost = true; });  // a shop that tells nothing
  // 59 seconds are still waiting time; by 61 the payment is given up and the last callback has
  // run.
  engine.run(59);
  EXPECT_FALSE(button->isEnabled());
  engine.run(2);
  EXPECT_TRUE(button->isEnabled());
  EXPECT_TRUE(isLost);
}

TEST_F(PaymentTest, ARowThatAListUsesAgainKnowsWhatIsBeingPaid) {
  // Does what a list does with a reused row: takes it off, gives it another product and puts it
  // back.
  const auto fill = [this](const char* offer) {
    button->removeFromParent();
    payment->offer(product = offer);
    screen->addChild(button);
    return button->isEnabled();
  };
  for (const char* offer : {"p7", "p8"}) {
    EXPECT_TRUE(fill(offer));
    payment->start([offer] { payInShop(offer, [] {}); });
  }
  game.notifications.post("SevenDayPayFinish");  // about what is paid through the other controller
  player.tick(1);
  // The row showed p8 until now; p7 is still being paid, so going back to it turns the button off.
  EXPECT_FALSE(fill("p7"));
  game.notifications.post(PAYMENT_COMMAND_RETURN, "p8");
  player.tick(1);
  // The news was about p8 while the row shows p7, so nothing changes until p8 is shown again.
  EXPECT_FALSE(button->isEnabled());
  EXPECT_TRUE(fill("p8"));
}

TEST_F(PaymentTest, WhatIsPaidStaysOffUntilItHasComeWhateverElseIsGivenUp) {
  payment->offer(product);
  bool isThere = false;
  payInShop(
      product, [] {}, [&] { return isThere; });
  // With 15 seconds after each news the total reaches 95, well past the point where an unpaid
  // product is given up.
  engine.run(50);
  for (const char* news : {PAYMENT_COMMAND_RETURN, "SevenDayPayFinish", MSG_PAY_FAILED}) {
    game.notifications.post(news, news == std::string(PAYMENT_COMMAND_RETURN) ? product : "");
    engine.run(15);
    EXPECT_FALSE(button->isEnabled()) << news;
  }
  isThere = true;
  // Makes the payment ask again whether the product is there, which it now is.
  game.notifications.post(GOLDEXCHANGE_LIST_CHANGE);
  engine.run(1);
  EXPECT_TRUE(button->isEnabled());
}

TEST_F(PaymentTest, WhoHasTakenLongToPayDoesNotPayTwice) {
  bool isThere = false;
  const auto isDelivered = [&] { return isThere; };
  // Three ways in which the payment may seem to be over before the shop reports it as paid. That
  // report must still block a second payment until delivery.
  const std::function<void()> waits[] = {
      [&] { engine.run(70); },
      [&] { game.notifications.post(MSG_PAY_FAILED); },  // about another one
      [&] {
        game.notifications.post(MSG_PAY_FAILED);
        engine.run(1);
      },
  };
  for (const auto& wait : waits) {
    isThere = false;
    payInShop(
        product, [] {}, isDelivered);
    wait();
    game.notifications.post(PAYMENT_COMMAND_RETURN, product);
    engine.run(50);
    EXPECT_TRUE(isAsked(product)) << "it is paid and hasn't come";
    isThere = true;
    game.notifications.post(GOLDEXCHANGE_LIST_CHANGE);
    engine.run(1);
    EXPECT_FALSE(isAsked(product));
  }
}

TEST_F(PaymentTest, WhoComesBackToTheScreenDoesNotPayTwice) {
  payment->offer(product);
  // Started past the button's own Payment and without calling the shop, hence the 0 payments
  // below.
  payInShop(product, [] {});
  screen->removeFromParent();
  engine.scene().addChild(screen);
  EXPECT_FALSE(button->isEnabled());
  pay();
  EXPECT_EQ(payments(), 0u);
}

TEST_F(PaymentTest, WhatIsSoldOutMeanwhileStaysOff) {
  payment->offer(product);
  pay();
  payment->setOnSale(false);
  // The payment ends here, which would bring the button back if the product were still on sale.
  engine.run(1);
  EXPECT_FALSE(button->isEnabled());
  pay();
  EXPECT_EQ(payments(), 1u);
  payment->setOnSale(true);
  EXPECT_TRUE(button->isEnabled());
}

}  // namespace
}  // namespace kingdom
