#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "value/Value.h"

namespace kingdom {

/// What can be gathered in a part of the neutral land: resources and items by their ids.
struct MinimapLevel {
  static constexpr std::size_t mostThings = 7;  ///< that a row has room for

  std::int64_t level = 0;
  std::vector<std::string> things;
};

/// From a group of rows {"level", "item": "2;3;200101"}, the lowest level first. A level without anything is left out.
std::vector<MinimapLevel> minimapLevels(const Value& group);

}  // namespace kingdom
