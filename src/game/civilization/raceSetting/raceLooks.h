#pragma once

#include <string>

#include "engine/Node.h"

namespace kingdom {

/// How a civilization is painted.
struct RaceLook {
  std::string art;  ///< in the names of its pictures
  Color name;
  Color barTitle;
  int fires;        ///< kinds of sparks in each of its two fires
  bool isMirrored;  ///< the figure looks the other way
};
/// Null for a civilization without pictures.
const RaceLook* raceLook(std::int64_t type);

/// One group of a field that lists what is special about a civilization: "a;b|c" has the groups 0 and 1. Empty where
/// there is none.
std::vector<std::string> specialtiesOf(const Value& civilization, const char* field, std::size_t group);

/// Lets the sparks of a civilization fly over the whole screen, in the stead of those that were there. The place is the
/// middle of the screen.
void showRaceSparks(Node& place, std::int64_t type);

}  // namespace kingdom
