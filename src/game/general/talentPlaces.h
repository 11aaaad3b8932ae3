#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace kingdom {

/// Where a talent stands in the tree of its group, and the talents that it opens.
struct TalentPlace {
  std::string id;
  int column = 0;  ///< from 1, as the rows, which go down
  int row = 0;
  std::vector<std::string> next;
};

/// The tree that the row of a group lays out in its "skill", "position" and "relation": "10|11", "1;4|2;4" and "11|".
std::vector<TalentPlace> talentPlaces(std::string_view skills, std::string_view positions, std::string_view relations);

}  // namespace kingdom
