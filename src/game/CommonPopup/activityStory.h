#pragma once

#include <string>

#include "value/Value.h"

namespace kingdom {

/// The activity of days on which something is cheaper or better.
inline constexpr const char* luckyDayId = "57091";

/// What an activity is about, in the player's language. Some tell of the player's own state.
std::string activityStory(const std::string& id, const Value& activity);

/// What is cheaper or better today, and how often the player still profits from it.
std::string luckyDayStory();

}  // namespace kingdom
