#pragma once

#include "game/hero/HeroOffices.h"

/// What the player has to reach before heroes can take office.
namespace kingdom {

/// What is still missing, in the player's language; "" when the office is open.
std::string officeLock(const HeroOffice& office);
/// The same for one of its posts.
std::string postLock(const HeroOffice& office, HeroOffice::Post post);

}  // namespace kingdom
