#pragma once

#include <string>
#include <vector>

namespace kingdom {

/// Which part of an advert's height, from 0 at its foot, lies on the middle of its area: as configured, but moved so
/// far that the advert covers the area. One that is too low for that stands by its upper edge.
double advertAnchor(const std::string& configured, double advertHeight, double areaHeight);

/// How far beside its cell a bubble stands, so that it stays on the page. The cell's place counts from the middle.
double bubbleShift(double cellX, double bubbleWidth);

/// A row that takes the player to where an activity is played.
struct ActivityJump {
  std::string description;
  std::string button;
  int goType;
  std::string target;
};
/// From lists that are separated by ";"; no rows unless all are of one length.
std::vector<ActivityJump> activityJumps(const std::string& descriptions, const std::string& buttons,
                                        const std::string& goTypes, const std::string& targets);

/// What a castle adds to the hospital: the limit of its level in "level;limit|level;limit"; 0 when it has none.
std::int64_t hospitalBonus(const std::string& limits, std::int64_t castleLevel);

}  // namespace kingdom
