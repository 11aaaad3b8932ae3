#pragma once

#include "engine/Control.h"

namespace kingdom {

/// Makes a field to type into on the game's usual ground, as large as its place.
Ref<EditBox> addTextField(Node& place);

}  // namespace kingdom
