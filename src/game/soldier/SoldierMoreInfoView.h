#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "value/Value.h"

namespace kingdom {

/// Posted when the player leaves the details, where units may have been dismissed.
inline constexpr const char* MSG_TROOP_NUMS_REFRESH = "msg_troop_nums_refresh";

/// Shows the units that a building makes, one card each, at first that of the game's record `unit`. The last of the ids
/// stands first. Without swiping the player sees only that one.
void openUnitDetails(const Value& unit, std::int64_t building, const std::vector<std::string>& units, bool canSwipe);

}  // namespace kingdom
