#pragma once

#include <string_view>

#include "value/Value.h"

namespace kingdom {

/// Reads an XML property list, the form of sprite sheets and particle files; nothing when it is malformed.
Value parsePropertyList(std::string_view xml);

}  // namespace kingdom
