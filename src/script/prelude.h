#pragma once

#include <string_view>

namespace kingdom {

/// Runs before every module: defines what modules rely on, and does in Lua what could run on in the libraries without a
/// step being counted. It is given the functions `adopt` and `search`.
extern const std::string_view prelude;

}  // namespace kingdom
