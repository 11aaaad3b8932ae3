#pragma once

#include <functional>
#include <optional>

#include "game/talents/talents.h"

namespace kingdom {

/// A talent as its window shows it.
struct ShownTalent {
  Talent talent;
  std::int64_t points = 0;  ///< that are left to spend
  bool isOwned = false;     ///< the player has who can learn it
  bool isWaiting = false;   ///< for an answer that changes it
};

/// Opens a window that tells what a talent does, and raises it. Whose talent it is only the caller knows: `look` is
/// asked each time anew and answers nothing for a talent that has gone.
void openTalentWindow(const std::string& talentId, std::function<std::optional<ShownTalent>()> look,
                      std::function<void()> raise);

}  // namespace kingdom
