#pragma once

#include "engine/Control.h"

namespace kingdom {

/// Makes a field to type into, as large as its place.
Ref<EditBox> addTextField(Node& place, std::string_view ground = "01_24.png", int lines = 1);

}  // namespace kingdom
