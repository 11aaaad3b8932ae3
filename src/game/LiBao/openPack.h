#pragma once

#include <string>

namespace kingdom {

/// The window with everything that a pack holds. The shop's records tell purchases from a strip of adverts apart.
void openPackDetails(const std::string& packId, bool isFromStrip = false);
/// The window in which the player takes one of a pack's options.
void openPackOptions(const std::string& packId);

}  // namespace kingdom
