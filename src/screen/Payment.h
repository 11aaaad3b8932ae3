#pragma once

#include <functional>
#include <string>

#include "engine/Node.h"

namespace kingdom {

/// A price in dollars as the shop shows it to this player. Without a product it is only an amount, as of old prices.
std::string priceText(const Value& dollars, const std::string& product = {});

/// Keeps the button that it is put into off while a payment for what it offers runs, so that a second tap buys nothing.
/// Each ending brings the button back: paid, failed, given up, or the player's return to the screen. All screens on the
/// stage remember payments by their product, so a row that a list uses again is off or on as its new offer is, and what
/// a window in front sells is not sold again behind it:
///
///     payment = ui.m_buyBtn->add(make<Payment>());
///     payment->offer(pack.id);
///     ui.on("onBuyClick", [this] { payment->start([this] { LiBaoController::callPayment(pack.id, 6); }); });
class Payment : public Node {
 public:
  /// How long it waits for a shop that tells nothing.
  static constexpr double longestWait = 60;

  /// What the button sells from now on. What is not on sale cannot be paid for.
  void offer(const std::string& id, bool isOnSale = true);
  /// The same offer is sold out, or on sale again.
  void setOnSale(bool value) { offer(product, value); }
  void start(const std::function<void()>& pay);

 protected:
  void onEnter() override;

 private:
  friend class RunningPayments;
  void show();

  std::string product;
  bool isOnSale = true;
};

}  // namespace kingdom
