#pragma once

#include <initializer_list>

#include "engine/Label.h"

namespace kingdom {

/// The place of somebody in a ranking: the first ones have medals in the stead of a number.
void showPlace(std::int64_t place, std::initializer_list<Ref<Node>> medals, Label& number);

}  // namespace kingdom
