#include "screen/Payment.h"

#include "GameFixture.h"
#include "engine/Control.h"

namespace kingdom {
namespace {

class PaymentTest : public GameTest {
 protected:
  void pay() {
    payment->start([] { host("LuaController").call("callPayment", "p7"); });
  }
  std::size_t payments() const { return game.callsOf("LuaController", "callPayment").size(); }

  Ref<ControlButton> button = engine.scene().add(make<ControlButton>());
  Ref<Payment> payment = button->add(make<Payment>());
};

TEST_F(PaymentTest, EachEndingBringsTheButtonBack) {
  for (const bool cancels : {false, true}) {
    game.data.set("cancelsPayments", cancels);
    pay();
    pay();
    EXPECT_FALSE(button->isEnabled());
    engine.run(1);
    EXPECT_TRUE(button->isEnabled());
  }
  EXPECT_EQ(payments(), 2u);

  payment->start([] {});  // a shop that tells nothing
  engine.run(59);
  EXPECT_FALSE(button->isEnabled());
  engine.run(2);
  EXPECT_TRUE(button->isEnabled());
}

TEST_F(PaymentTest, WhatIsSoldOutMeanwhileStaysOff) {
  pay();
  payment->setOnSale(false);
  engine.run(1);
  EXPECT_FALSE(button->isEnabled());
  pay();
  EXPECT_EQ(payments(), 1u);
  payment->setOnSale(true);
  EXPECT_TRUE(button->isEnabled());
}

}  // namespace
}  // namespace kingdom
