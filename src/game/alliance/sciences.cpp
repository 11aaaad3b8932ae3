/*
 * Reads the alliance's sciences out of the host's ScienceController at each call and turns them
 * into plain structs; nothing is kept here between calls. Floors take shape in two steps:
 * allianceScienceFloors gathers and sorts them, then floorsInSight flags them against the points
 * and drops those too far ahead. scrollToScience works on the finished rows alone and asks the
 * host nothing.
 */
#include "game/alliance/sciences.h"

#include <algorithm>
#include <limits>

#include "host/Host.h"
#include "screen/fields.h"

namespace kingdom {

namespace {

Value controller() { return host("ScienceController").call("getInstance"); }

}  // namespace

AllianceScience allianceScience(std::int64_t id) {
  const Value record = controller().getProperty("allianceScienceMap")[std::to_string(id)];
  const auto whole = [&](const char* name) { return record.getProperty(name).integer(); };
  const auto number = [&](const char* name) { return record.getProperty(name).number(); };
  return {.id = id,
          .name = record.getProperty("name").text(),
          .icon = record.getProperty("icon").text(),
          .level = whole("level"),
          .maxLevel = whole("maxLv"),
          .neededPoints = whole("lockPoints"),
          .stars = whole("sumStars"),
          .starsReached = whole("curStar"),
          .starProgress = number("currentPro"),
          .neededProgress = number("needPro"),
          .researchStart = number("researchTime"),
          .researchEnd = number("finishTime"),
          .isRecommended = record.getProperty("isRecommended").flag(),
          .donations = whole("lowDonateNum")};
}

std::int64_t alliancePoints() { return host("ScienceController").call("getTotalAllScPoints").integer(); }

// The points are asked for afresh, and only for a locked floor, so a science can open while its
// floor still carries an older flag.
bool isStillLocked(const AllianceScience& science, bool isFloorLocked) {
  return isFloorLocked && science.neededPoints > alliancePoints();
}

std::vector<ScienceFloor> allianceScienceFloors() {
  std::vector<ScienceFloor> floors;
  for (const auto& [number, sciences] : controller().getProperty("aScienceFloorMap").entries()) {
    ScienceFloor floor{.number = wholeNumber(number)};
    for (const auto& id : sciences.items()) floor.sciences.push_back(id.integer());
    // An empty floor has to go before the next line, which takes the floor's points from its first
    // science.
    if (floor.sciences.empty()) continue;
    floor.neededPoints = allianceScience(floor.sciences.front()).neededPoints;
    floors.push_back(std::move(floor));
  }
  // floorsInSight needs this order: it takes the last open floor it meets as the highest.
  std::ranges::sort(floors, {}, &ScienceFloor::number);
  return floors;
}

std::vector<ScienceFloor> floorsInSight(std::vector<ScienceFloor> floors, std::int64_t points) {
  std::int64_t last = 0;
  for (auto& floor : floors) {
    floor.isLocked = floor.neededPoints > points;
    floor.isOpen = !floor.isLocked;
    if (!floor.isLocked) last = floor.number;
  }
  // With floors 1 to 4 needing 0, 100, 300 and 600 points, 150 points make `last` 2, so floor 3
  // stays as the locked one and floor 4 goes. If none is open, `last` is 0 and floor 1 stays.
  std::erase_if(floors, [last](const ScienceFloor& floor) { return floor.isLocked && floor.number != last + 1; });
  return floors;
}

double scrollToScience(const std::vector<ScienceRow>& rows, std::int64_t floor, std::int64_t place, double viewHeight,
                       double margin) {
  constexpr double cell = ScienceRow::scienceHeight;
  double whole = 0;
  double top = std::numeric_limits<double>::infinity();
  for (const auto& row : rows) {
    // Only sciences of the wanted floor count `place` down. For place 3 on the first floor, `top`
    // is 90 + 2 * 155 = 400. Without a match it stays infinite, and the list goes to its end.
    if (row.floor == floor && row.science != 0 && --place == 0) top = whole;
    whole += row.height();
  }
  if (top + cell <= viewHeight) return 0;
  // Beyond `whole - viewHeight` there would be blank space below the last row; a list shorter than
  // the view gives 0.
  const double last = std::max(whole - viewHeight, 0.0);
  return top < last ? top - margin : last;
}

}  // namespace kingdom
