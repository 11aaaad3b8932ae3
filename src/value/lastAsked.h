#pragma once

#include <string>

namespace kingdom {

/// What the game was asked last, "GlobalData getPlayerInfo", or a property of its record that is no object.
extern std::string lastAsked;
/// Tells it at the end of an error that comes of the answer.
std::string tellLastAsked();

}  // namespace kingdom
