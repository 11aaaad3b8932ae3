#pragma once

#include <lua.hpp>
#include <string_view>

namespace kingdom {

/// Defines what modules find: the parts of Lua's library that reach nothing outside, and the helpers of the start-up.
void openLibrary(lua_State* L);
/// The globals as the modules of a folder see them. What they define is there for all modules; another meaning that
/// they give to a name of the library or the game is their own. A module outside of any folder is by itself.
void pushGlobals(lua_State* L, std::string_view module);

/// Runs before every module and defines what is written in Lua itself. Nothing in it may let a loop of the library call
/// what a module has written, or run over what it has made, without steps being counted. It returns what makes the
/// globals of a folder.
extern const std::string_view prelude;

}  // namespace kingdom
