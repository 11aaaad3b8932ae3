#pragma once

#include <string>

#include "value/Value.h"

/// What screens ask of the game again and again.
namespace kingdom {

/// One of the game's own screens, with what it wants to know beside its name.
void openHostScreen(const std::string& name, Value extra = {});

/// A floating hint of a text, without icon or title.
void hint(const std::string& text);

void closeTopPopup();
void closeAllPopups();

}  // namespace kingdom
