#pragma once

#include <array>

#include "value/Value.h"

namespace kingdom {

/// One of the values that tell how good a unit is.
struct UnitValue {
  const char* name;  ///< the id of its text
  double value = 0;
  int decimals = 0;  ///< that are always shown; a value with 0 is written as it is
};
/// In the order in which all screens list them. `unit` is the game's record.
std::array<UnitValue, 8> unitValues(const Value& unit);

}  // namespace kingdom
