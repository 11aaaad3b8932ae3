#pragma once

#include <functional>
#include <string>

#include "engine/Node.h"

namespace kingdom {

/// A price in dollars as the shop shows it to this player. Without a product it is only an amount, as of old prices.
std::string priceText(const Value& dollars, const std::string& product = {});

/// Keeps the button that it is put into off while a payment runs, so that a second tap buys nothing. Each ending brings
/// the button back: paid, failed, given up, or the player's return from another screen.
///
///     payment = ui.m_buyBtn->add(make<Payment>());
///     ui.on("onBuyClick", [this] { payment->start([this] { LiBaoController::callPayment(pack.id, 6); }); });
class Payment : public Node {
 public:
  /// How long it waits for a shop that tells nothing.
  static constexpr double longestWait = 60;

  Payment();

  void start(const std::function<void()>& pay);
  /// What is not on sale cannot be paid for, whatever becomes of a payment that still runs.
  void setOnSale(bool value);

 protected:
  void onEnter() override { end(); }

 private:
  void end();
  void show();

  bool isOnSale = true;
  bool runs = false;
};

}  // namespace kingdom
