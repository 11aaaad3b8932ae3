#pragma once

#include <string>
#include <vector>

#include "game/hero/Hero.h"

/// How heroes gain levels.
namespace kingdom {

/// The experience that a hero needs from its level to the next.
double experienceForNextLevel(const Hero& hero);
/// What it can still gain before it has to break through, or is at its highest level.
double experienceToCap(const Hero& hero);

/// The items of the player that bring a hero experience: those for chosen heroes first, then what brings more.
std::vector<std::string> itemsToFeed(const Hero& hero);
/// How many of an item are not wasted on a hero that can still gain so much; never more than the player has.
std::int64_t mostToFeed(const std::string& itemId, double experience);

}  // namespace kingdom
