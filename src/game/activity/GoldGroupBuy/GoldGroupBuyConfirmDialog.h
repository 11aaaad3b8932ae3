#pragma once

#include <functional>

#include "game/shop/ShopItemController.h"

namespace kingdom {

/// Lets the player choose how many to buy and which coupon to spend, and asks once more. `look` tells what is on offer,
/// also at that moment: what is gone isn't bought, and what has become dearer is asked anew. `buy` gets the count and
/// the coupon's item, "" for none.
void openGroupBuyDialog(std::function<Ref<MallGoods>()> look,
                        std::function<void(std::int64_t count, const std::string& coupon)> buy);

}  // namespace kingdom
