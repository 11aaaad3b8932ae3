#pragma once

#include <functional>
#include <string>

#include "game/LiBao/Pack.h"

namespace kingdom {

/// The window with everything that a pack holds. The shop's records tell purchases from a strip of adverts apart.
void openPackDetails(const std::string& packId, bool isFromStrip = false);
/// The window in which the player takes one of a pack's options.
void openPackOptions(const std::string& packId);

/// How to see that a pack has been bought: a card runs, and the record of what is sold once, or so many times, says so.
/// Nothing tells it of what is sold again and again, nor of what the catalogue doesn't have.
std::function<bool()> deliveryOf(const PackRef& pack);

}  // namespace kingdom
