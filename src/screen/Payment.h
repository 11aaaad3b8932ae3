#pragma once

#include <functional>
#include <string>

#include "engine/Node.h"

namespace kingdom {

/// A price in dollars as the shop shows it to this player. Without a product it is only an amount, as of old prices.
std::string priceText(const Value& dollars, const std::string& product = {});

/// Lets the game's shop take real money for a product. Until it has told how that went, and the server what it has
/// brought, or a minute has passed, `isAsked(product)` is true and nobody pays for it again.
///
/// The shop may tell before what was bought has come: `isDelivered` looks whether it has. `lost` asks how things stand
/// when the shop tells nothing.
void payInShop(const std::string& product, std::function<void()> pay, std::function<bool()> isDelivered = {},
               std::function<void()> lost = {});
/// The same for an item that the game's `PayController` sells, which has a notification of its own for the end.
void payThroughController(const Value& item, std::function<bool()> isDelivered = {});

/// Keeps the button that it is put into off while its offer isn't on sale or is being paid for, whoever sells it. A row
/// that a list uses again is off or on as its new offer is:
///
///     payment = ui.m_buyBtn->add(make<Payment>());
///     payment->offer(pack.id);
///     ui.m_buyBtn.on([this] { payment->start([this] { LiBaoController::callPayment(pack.id, 6); }); });
class Payment : public Node {
 public:
  Payment();

  /// What the button sells from now on. What is not on sale cannot be paid for.
  void offer(const std::string& id, bool isOnSale = true);
  /// The same offer is sold out, or on sale again.
  void setOnSale(bool value) { offer(product, value); }
  void start(const std::function<void()>& pay);

 private:
  bool isOpen() const;
  void show();

  std::string product;
  bool isOnSale = true;
};

}  // namespace kingdom
