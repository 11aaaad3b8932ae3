#pragma once

#include "game/hero/heroOperations.h"

namespace kingdom {

/// What a player has to have to recruit a hero: fragments of it, or prestige in the civilization that it belongs to.
struct RecruitNeed {
  enum Kind { Nothing, Fragments, Prestige, OtherCivilization };

  Kind kind = Nothing;
  bool isMet = false;
  HeroCost fragments;     ///< also of a hero that takes prestige, as its icon
  std::int64_t held = 0;  ///< of the fragments
  // Names in the player's language; empty for a hero that takes fragments
  std::string civilization;
  std::string prestige;
  std::string prestigeIcon;
};
RecruitNeed recruitNeed(const Hero& hero);

/// Recruits the hero, or leads to what the player lacks for it.
void recruitOrSeek(const Hero& hero);
/// Where a hero's fragments are to be had.
void seekFragments(const Hero& hero);

/// The player's civilization, as far as heroes go by it.
struct OwnCivilization {
  bool isOpen = false;    ///< whether there are civilizations at all
  std::int64_t type = 0;  ///< 0 before the player has chosen one
  std::int64_t prestige = 0;
};
OwnCivilization ownCivilization();
/// That of a hero; 0 for none.
std::int64_t civilizationOf(const Hero& hero);

}  // namespace kingdom
