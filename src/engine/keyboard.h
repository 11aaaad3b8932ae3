#pragma once

#include <functional>

namespace kingdom {

class EditBox;

/// Brings up the keyboard for a field that the player hasn't tapped himself. The game sets it.
extern std::function<void(EditBox& field)> openKeyboard;

}  // namespace kingdom
