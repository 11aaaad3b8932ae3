#pragma once

#include <string>

#include "engine/Node.h"
#include "screen/icons.h"

namespace kingdom {

/// A low line of a report: a small picture, a name, and a count at its end.
Ref<Node> plainRow(const Picture& picture, const std::string& name, const std::string& count);

/// The name of a picture, or of another when the game has none of that name.
std::string knownPicture(const std::string& name, const char* otherwise);

}  // namespace kingdom
