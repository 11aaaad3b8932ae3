#pragma once

#include <string>

#include "engine/Node.h"
#include "screen/icons.h"

namespace kingdom {

/// A low line of a report: a small picture, a name, and a count at its end.
Ref<Node> plainRow(const Picture& picture, const std::string& name, const std::string& count);

}  // namespace kingdom
