#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <string_view>
#include <vector>

/// Talents stand in trees, those of heroes as those of the lord. Each is opened by one above it that has its highest
/// level.
namespace kingdom {

struct Talent {
  std::string id;
  int column = 0;  ///< from 1, as the rows, which go down
  int row = 0;
  std::vector<std::string> next;  ///< the talents that it opens
  int turn = 0;                   ///< how many columns its only next one stands to the right, or below 0 to the left
  std::int64_t level = 0;
  std::int64_t maxLevel = 0;
  bool isOpen = false;
  bool glows = false;  ///< as one that does more than add to a value
  bool isFull() const { return level == maxLevel; }
};
using Talents = std::vector<Talent>;

/// Levels by the ids of talents; one that isn't there has level 0.
using TalentLevels = std::map<std::string, int>;

/// A tree without levels, parents first, as the row of its group lays it out in "skill", "position" and "relation":
/// "10|11", "1;4|2;4" and "11|".
Talents layOutTalents(std::string_view skills, std::string_view positions, std::string_view relations);

/// The tree of a group, as far as somebody with that highest level gets.
Talents talentTree(const std::string& group, const TalentLevels& levels, std::int64_t highestLevel);
/// All points that a tree has cost.
std::int64_t spentPoints(const std::string& group, const TalentLevels& levels);

/// An item that takes all points back instead of gold.
inline constexpr const char* talentResetItem = "200040";

}  // namespace kingdom
