#pragma once

#include <string>

#include "CommonLib/externPlus.h"

namespace kingdom {

/// Tells the game's guide that the player has done what it pointed at.
inline void finishGuideStep(const std::string& step) {
  CCSafeNotificationCenter::postNotification("guide_index_change", step);
}

}  // namespace kingdom
