#pragma once

#include <string>

namespace kingdom {

/// What a dragon can do at a level, with what the player's effects add to it.
struct DragonAttributes {
  double attack = 0;
  double range = 0;
  double critRate = 0;
  double critDamage = 0;
  double intimacy = 0;  ///< the most that it can have
};
/// `level` is the row of the level.
DragonAttributes attributesAt(const std::string& level);

}  // namespace kingdom
