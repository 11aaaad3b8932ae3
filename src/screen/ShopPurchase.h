#pragma once

#include <functional>
#include <optional>
#include <string>

#include "engine/Node.h"
#include "screen/WaitGuard.h"
#include "screen/buyDialog.h"

namespace kingdom {

/// Something in the game's shop that the player may want.
struct ShopOrder {
  std::string id;  ///< of the shop's entry
  /// What is on offer at this moment, if anything. It is looked up again when the player agrees: what is gone isn't
  /// bought, and what has become dearer is asked anew.
  std::function<std::optional<Offer>()> look;
  /// Whether it is there, for entries that count what has been bought.
  std::function<bool()> isDelivered;
  /// It is there, also when the screen has gone. An order that has neither this nor `isDelivered` is paid with an item,
  /// and is there once the game has taken that.
  std::function<void(std::int64_t count, std::int64_t price)> bought;
};

/// Buys from the game's shop, each entry once at a time.
///
///     purchase = add(make<ShopPurchase>(ui.m_listNode));
///     purchase->ended = [this](bool isBought) {...};
///     purchase->ask({.id = entry.m_id, .look = [id] { return offerOf(id); }});
class ShopPurchase : public Node {
 public:
  /// The game's wait indicator turns over that place.
  explicit ShopPurchase(Ref<Node> place) : place(std::move(place)) {}

  void ask(const ShopOrder& order);
  std::function<void(bool isBought)> ended;

 private:
  void buy(const ShopOrder& order, const Offer& agreed, std::int64_t count);
  void end(bool isBought, const Value& chosenIn);

  const Ref<Node> place;
  Value dialog;  ///< in which the player has chosen how many
  WaitGuard wait;
};

}  // namespace kingdom
