#pragma once

#include <string>

namespace kingdom {

/// What the game was asked last, "GlobalData getPlayerInfo". An error that comes of its answer tells it.
extern std::string lastAsked;

}  // namespace kingdom
