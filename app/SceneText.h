#pragma once

#include <string>

#include "engine/Node.h"

namespace kingdom {

/// What a player could read off a node: the text of a label, the title of a button, what stands in a field.
std::string textOf(const Node& node);

/// A scene as indented lines: what is seen, its texts, and which buttons can be pressed. Nodes that only hold others
/// together are left out.
std::string sceneText(const Node& top);
/// The same, with the place of each on the screen.
std::string placedText(const Node& top);

}  // namespace kingdom
