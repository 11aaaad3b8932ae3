#pragma once

#include <string>

namespace kingdom {

/// Shows a dragon of the player to the whole kingdom, if the player agrees.
void shareDragon(const std::string& uuid);

}  // namespace kingdom
