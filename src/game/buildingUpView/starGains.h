#pragma once

#include <optional>
#include <string>
#include <vector>

#include "game/city/buildings.h"

namespace kingdom {

/// A value of a building as it is, and what the next step adds.
struct StarGain {
  std::string name;
  std::string now;
  std::string gain;
};

/// What the next step brings: up to four values, or a description. Some types of buildings have neither.
struct StarGains {
  std::vector<StarGain> values;
  std::optional<std::string> description;
};
StarGains starGains(const Building& building);

}  // namespace kingdom
