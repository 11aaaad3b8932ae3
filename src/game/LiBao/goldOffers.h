#pragma once

#include "game/LiBao/Pack.h"

namespace kingdom {

/// What the list of gold offers, the cheapest first. In some shops a last one, null, stands for another way to pay.
Packs goldOffers();
/// What the game calls that other way.
inline constexpr const char* otherPayment = "-1";
/// What a row sells: the top-up, or a better offer for the same price.
PackRef bestOffer(const PackRef& topUp);
/// The heap of gold that stands for a product: "gold_3" is the third of five.
std::string goldPicture(std::string productId);

}  // namespace kingdom
