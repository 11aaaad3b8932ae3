#pragma once

#include <functional>

#include "CommonLib/LuaCommand.h"

/// Players go to other servers for wars and neutral lands, and come back.
namespace kingdom {

/// The game carries the player to the server that a reply tells of.
void changeServer(const Value& reply);

/// Asks for a journey, does what it takes when the server agrees (`succeeded`), and sets out. Of each name only one is
/// under way. `ended` runs whichever way the request went.
void travel(Request request, std::function<void()> ended = {});

}  // namespace kingdom
