#pragma once

#include <string>

#include "engine/Label.h"

namespace kingdom {

/// Says in the middle of a place that there is nothing to show.
Ref<Label> addEmptyText(Node& place, const std::string& text, double scale = 1);

}  // namespace kingdom
