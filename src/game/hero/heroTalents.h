#pragma once

#include "game/general/talentPlaces.h"
#include "game/hero/Hero.h"

/// The talents of a hero, which stand in trees. Each is opened by one above it that has its highest level.
namespace kingdom {

struct HeroTalent : TalentPlace {
  std::int64_t level = 0;
  std::int64_t maxLevel = 0;
  bool isOpen = false;
  int turn = 0;  ///< how many columns its only next one stands to the right, or below 0 to the left
  bool isFull() const { return level == maxLevel; }
};

/// Levels by the ids of talents; one that isn't there has level 0.
using TalentLevels = std::map<std::string, int>;

/// A tree, parents first, as far as a hero with that highest level gets.
std::vector<HeroTalent> talentTree(const std::string& group, const TalentLevels& levels, std::int64_t highestLevel);
/// All points that a tree has cost.
std::int64_t spentPoints(const std::string& group, const TalentLevels& levels);

/// One of a hero's talents; nothing for one that its trees don't show.
std::optional<HeroTalent> heroTalent(const Hero& hero, const std::string& talentId);

}  // namespace kingdom
