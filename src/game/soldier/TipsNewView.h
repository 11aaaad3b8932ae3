#pragma once

#include <cstdint>
#include <string>

namespace kingdom {

/// A text about an ability of a unit. Once its building is high enough it also says what the next level needs.
struct UnitTip {
  std::string title;
  std::string text;
  std::int64_t building = 0;  ///< its key
  std::string nextLevel;      ///< "0" after the last
};
void showUnitTip(const UnitTip& tip);

}  // namespace kingdom
