#pragma once

#include <string>

#include "engine/Node.h"

/// The art of the dragon world cup, which is downloaded. Screens keep the pictures of their layouts until it is there.
namespace kingdom {

/// Makes the cup's own pictures drawable; false while they are missing.
bool loadWorldCupPictures();

/// How a place shows the flag of a country. A scale of 0 leaves the place as it is.
struct CountryFlagScale {
  double large = 1;  ///< of the cup's own flags
  double usual = 0;  ///< of the game's icons, which stand for them
};
/// In the stead of the former.
void showCountryFlag(Node& place, const std::string& country, CountryFlagScale scale = {});

/// A dragon as large as its place, so far below the middle.
void showDragonPicture(Node& place, double drop = 0);

}  // namespace kingdom
