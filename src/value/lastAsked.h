#pragma once

#include <string>

namespace kingdom {

/// What the game was asked last, "GlobalData getPlayerInfo", or a property that its record lacks or has as a
/// dictionary.
extern std::string lastAsked;
/// Tells it at the end of an error that comes of the answer.
std::string tellLastAsked();

}  // namespace kingdom
