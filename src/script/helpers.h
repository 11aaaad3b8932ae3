#pragma once

#include <lua.hpp>
#include <string_view>

namespace kingdom {

/// What all screens are written with, for modules too: texts, times, pictures, touches, timers.
void defineHelpers(lua_State* L);

/// The helpers that work on tables of any kind, written in Lua itself.
extern const std::string_view tableHelpers;

}  // namespace kingdom
