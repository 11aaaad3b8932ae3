#pragma once

#include <string>
#include <vector>

#include "game/hero/recruitment.h"

namespace kingdom {

/// Whom the hall shows.
enum class HeroHall { Heroes = 1, Prison, Graveyard };

// Places of the hall without a hero

inline constexpr const char* lockedPlace = "lock";
inline constexpr const char* freePlace = "empty";

constexpr std::size_t placesInRow = 3;

/// The places of the hall, in full rows that are at least so many: the ids of heroes or the keys of prisoners first,
/// then free and locked ones.
std::vector<std::string> hallPlaces(HeroHall hall, std::size_t rowsInView);

/// The heroes that the player has or can get, the best first: those that the player has, then those that can be
/// recruited, those that take more fragments, more prestige, and another civilization.
std::vector<std::string> hallOrder(const std::vector<HeroRef>& heroes, const OwnCivilization& own);

}  // namespace kingdom
