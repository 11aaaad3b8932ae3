#pragma once

#include <functional>

#include "value/Value.h"

namespace kingdom {

/// What `isAsked` knows a renewal by.
inline constexpr const char* merchantRenewal = "hot.item.refresh";
/// Lets the game know what the merchant offers today, or has the offers renewed for gold. `shown` gets the reply, which
/// tells the price of the next renewal, after the game has taken the offers; `ended` runs in any case. When a renewal
/// isn't answered, the offers that it may have brought are asked for.
void askMerchantOffers(bool isRenewed, std::function<void(const Value& reply)> shown, std::function<void()> ended);

}  // namespace kingdom
