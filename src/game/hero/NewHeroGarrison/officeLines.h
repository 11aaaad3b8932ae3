#pragma once

#include "game/hero/HeroOffices.h"

namespace kingdom {

/// A bonus of an office in words and numbers.
struct OfficeLine {
  std::string name;
  std::string base;   ///< what there is
  std::string extra;  ///< and what comes to it
  bool isLocked = false;
  bool isLoss = false;
};

/// What the holders of an office add to what the player has from elsewhere.
std::vector<OfficeLine> officeLines(const HeroOffice& office);
/// What another hero in one of the posts would add to what the holders give; "" leaves it free.
std::vector<OfficeLine> officeLines(const HeroOffice& office, HeroOffice::Post post, const std::string& heroId);

}  // namespace kingdom
