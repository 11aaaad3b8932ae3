#pragma once

#include <map>
#include <string>
#include <vector>

namespace kingdom {

/// A node or button that a screen uses of its layout file.
struct LayoutUse {
  std::string callback;  ///< of a button
  bool isThere = false;
  bool isMade = false;  ///< the screen has made it, since the file lacks it
};

/// What the screens and rows that have been opened so far use of each file, by the names of the nodes.
std::map<std::string, std::map<std::string, LayoutUse>>& layoutUses();

}  // namespace kingdom
