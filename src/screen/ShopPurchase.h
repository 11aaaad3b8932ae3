#pragma once

#include <functional>
#include <string>

#include "engine/Node.h"
#include "screen/WaitGuard.h"
#include "screen/buyDialog.h"

namespace kingdom {

/// Something in the game's shop that the player may want.
struct ShopOrder {
  std::string id;  ///< of the shop's entry
  Offer offer;
  std::function<std::int64_t()> most;               ///< how many can be bought; looked up again when the player agrees
  std::function<void(std::int64_t count)> ordered;  ///< the player has agreed, and so many are on their way
  /// They are there. The game tells so for this order alone, also when the screen has gone.
  std::function<void(std::int64_t count)> bought;
};

/// Buys from the game's shop: one thing at a time, since the game tells only that items have changed, or that a
/// purchase has failed.
///
///     purchase = add(make<ShopPurchase>(ui.m_listNode));
///     purchase->ended = [this](bool isBought) {...};
///     purchase->ask({.id = entry.m_id, .offer = {.name = name, .price = 20}, .most = [] { return 3; }});
class ShopPurchase : public Node {
 public:
  /// The game's wait indicator turns over that place.
  explicit ShopPurchase(const Ref<Node>& place);

  void ask(ShopOrder order);
  std::function<void(bool isBought)> ended;

 private:
  void buy(const ShopOrder& order, std::int64_t count);
  void end(bool isBought);

  Ref<Node> place;
  Value dialog;              ///< in which the player has chosen how many
  bool awaitsOrder = false;  ///< the game tells of that order, so other news of items don't end it
  WaitGuard wait;
};

}  // namespace kingdom
