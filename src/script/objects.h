#pragma once

#include <lua.hpp>

#include "value/Value.h"

namespace kingdom {

/// Hands an object of the game or the layer to scripts.
void pushObject(lua_State* L, Ref<Object> object);
/// The object at a place of the stack. It is null for one that Lua has given back: a table with weak keys still shows
/// it until it is gone.
Ref<Object> heldAt(lua_State* L, int index);
/// What scripts may do with any object: call its operations, and set up nodes.
void defineObjects(lua_State* L);
/// adopt(node, table): the node takes the fields and methods of the table.
int adopt(lua_State* L);

}  // namespace kingdom
