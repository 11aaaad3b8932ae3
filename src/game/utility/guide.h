#pragma once

#include <string>

#include "CommonLib/externPlus.h"
#include "game/utility/gameConst.h"

namespace kingdom {

/// Tells the game's guide that the player has done what it pointed at.
inline void finishGuideStep(const std::string& step) {
  CCSafeNotificationCenter::postNotification(GUIDE_INDEX_CHANGE, step);
}

/// Lets the guide teach something that the player has not learned yet.
inline void startLesson(const Value& lesson) {
  const Value guide = host("GuideController").call("share");
  if (guide.call("checkSubGuide", lesson).flag()) guide.call("triggerSubGuide", lesson);
}

}  // namespace kingdom
