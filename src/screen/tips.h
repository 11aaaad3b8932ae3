#pragma once

#include <string>

namespace kingdom {

/// The game's window for a text that explains something, such as the rules of an event.
void openTips(const std::string& text);

}  // namespace kingdom
