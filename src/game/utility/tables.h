#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "value/Value.h"

namespace kingdom {

/// A table as the game takes it: every number with a fraction, nested tables too. What the game cannot hold (functions,
/// objects, empty tables) is left out; an empty table is nothing.
Value luaToDict(const Value& table);
/// A list as the game takes it: whole numbers as integers. Nothing for an empty list and for what is no list.
Value luaToArray(const Value& list);

/// The entries by key: numbers first, by size, then the other keys by their text.
std::vector<std::pair<std::string, Value>> ipairs4ScatteredT(const Value& table);

/// The pieces between the delimiters. Empty ones stay, except behind the last delimiter. Without a delimiter the text
/// is one piece. `CCCommonUtilsForLua::splitString` keeps the empty one behind the last delimiter, too.
std::vector<std::string> splitString(std::string_view text, std::string_view delimiter);

}  // namespace kingdom
