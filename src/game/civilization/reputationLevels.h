#pragma once

#include <string>
#include <vector>

#include "engine/geometry.h"
#include "value/Value.h"

/// The levels of prestige, which are the same in all civilizations.
namespace kingdom {

/// A row of "reputation_level". Its points begin at `min_point` and end before `max_point`.
struct ReputationLevel {
  std::int64_t level = 0;
  std::int64_t min_point = 0;
  std::int64_t max_point = 0;
  std::string dialog;  ///< id of its title
  std::string value;   ///< id of what follows the title, such as a grade; "" for nothing
  std::int64_t reputation_group = 0;
  std::string icon;
  std::string building_ccb;  ///< how the prestige building in the city looks
  double limit = 0;          ///< prestige that donations may bring in a period
  double action_limit = 0;   ///< and that actions may

  std::string title() const;
};

/// From the rows of the table, the lowest level first.
std::vector<ReputationLevel> readReputationLevels(const Value& rows);
/// The level of so many points. Those in a gap between two levels belong to the higher one. Null without levels.
const ReputationLevel* levelAt(const std::vector<ReputationLevel>& levels, std::int64_t points);
/// How levels of a group are written. A missing level has a colour, too.
Color titleColor(const ReputationLevel* level);

/// How far points are on the way that a bar shows.
struct PrestigeProgress {
  std::int64_t bound = 0;  ///< what the bar leads to
  double part = 0;
};
/// The first level shows an empty bar, the last one a full bar.
PrestigeProgress prestigeProgress(const std::vector<ReputationLevel>& levels, std::int64_t points);

}  // namespace kingdom
