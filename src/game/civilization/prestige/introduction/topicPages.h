#pragma once

#include "engine/Node.h"

namespace kingdom {

/// All that there is to know about civilizations, by topics. Null when its layout cannot be read.
Ref<Node> createCivilizationTopics();

}  // namespace kingdom
