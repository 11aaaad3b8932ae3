#pragma once

#include "engine/Node.h"

namespace kingdom {

/// The menu of the introduction to the new army: what it is, what it needs and how it is played. Null when its layout
/// cannot be read.
Ref<Node> createIntroductionMenu();

}  // namespace kingdom
