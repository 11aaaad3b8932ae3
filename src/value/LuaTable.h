#pragma once

#include <string_view>

#include "value/Value.h"

namespace kingdom {

/// The table that a file of the game's scripts assigns to a name: readLuaTable("cfg_table = {order = 3}", "cfg_table").
/// It is read as data, and nothing of the file is run. Nothing when there is no such table of plain values.
Value readLuaTable(std::string_view text, std::string_view name);

}  // namespace kingdom
