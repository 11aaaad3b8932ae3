#pragma once

#include <functional>

#include "host/Host.h"

namespace kingdom {

/// Every request goes to the game through this. The functions among its arguments are `guarded`.
Value askHost(const HostCall& call);

/// Looks something up for the game, which may ask at any time: after an error, which the engine is told, it is nothing.
/// Managers that end meanwhile stay until it is done.
Value answerHost(const std::function<Value()>& look);
/// That function for the game.
Value guarded(const Value& function);

}  // namespace kingdom
