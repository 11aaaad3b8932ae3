#pragma once

#include <functional>

#include "value/Value.h"

namespace kingdom {

/// Lets the game know what the merchant offers today, or has the offers renewed for gold. `shown` gets the reply, which
/// tells the price of the next renewal, after the game has taken the offers; `ended` runs in any case.
void askMerchantOffers(bool isRenewed, std::function<void(const Value& reply)> shown, std::function<void()> ended);

}  // namespace kingdom
