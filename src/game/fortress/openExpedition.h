#pragma once

namespace kingdom {

/// Opens one of the expedition's panels. Until it has begun, the page that tells when it does comes in their place.
void openExpedition(const char* panel);

inline constexpr const char* expeditionView = "game.fortress.FortressActView";
inline constexpr const char* expeditionShop = "game.fortress.FortressSellView";

}  // namespace kingdom
