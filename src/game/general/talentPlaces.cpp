/*
 * Joins three lists by index into talent places; the list of skills sets how many there are.
 */
#include "game/general/talentPlaces.h"

#include "screen/fields.h"
#include "value/Value.h"

namespace kingdom {

std::vector<TalentPlace> talentPlaces(std::string_view skills, std::string_view positions, std::string_view relations) {
  const auto ids = fields(skills);
  const auto points = fields(positions);
  const auto links = fields(relations);
  std::vector<TalentPlace> places;
  for (std::size_t i = 0; i < ids.size(); ++i) {
    TalentPlace place{.id = ids[i][0]};
    // A missing or incomplete position leaves row and column at 0. The row comes first: "1;4" is
    // row 1, column 4.
    if (i < points.size() && points[i].size() > 1) {
      place.row = static_cast<int>(Value(points[i][0]).integer());
      place.column = static_cast<int>(Value(points[i][1]).integer());
    }
    if (i < links.size()) place.next = links[i];
    // An empty link names no talent and must not stay as an id.
    std::erase(place.next, "");
    places.push_back(std::move(place));
  }
  return places;
}

}  // namespace kingdom
