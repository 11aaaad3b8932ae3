#pragma once

#include <string>
#include <string_view>

#include "value/Value.h"

namespace kingdom {

/// What a JSON text holds, or nothing when it is malformed or nested more than 200 deep.
Value parseJson(std::string_view text);

/// JSON in the order of the keys. Objects, functions and what lies deeper than 200 levels are written as null.
std::string toJson(const Value& value, bool indented = false);

/// A literal that must be well-formed, as in tests and samples: an Error says where it is not.
Value json(std::string_view text);

}  // namespace kingdom
