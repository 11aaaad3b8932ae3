#pragma once

#include <functional>

#include "game/shop/ShopItemController.h"

namespace kingdom {

/// Lets the player choose how many to buy and which coupon to spend, and asks once more. `buy` gets the count and the
/// coupon's item, "" for none.
void openGroupBuyDialog(Ref<MallGoods> goods, std::function<void(std::int64_t count, const std::string& coupon)> buy);

}  // namespace kingdom
