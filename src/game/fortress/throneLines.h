#pragma once

#include <array>
#include <string>

#include "game/fortress/FortressController.h"

namespace kingdom {

/// Who holds the thrones of the two kingdoms, and what that costs them: lines with markup. Only for two kingdoms that
/// are matched.
std::array<std::string, 4> throneLines(const FortressController& expedition);
/// "12.5%": the part of its points that a kingdom loses with its throne.
std::string throneRateText(double rate);

}  // namespace kingdom
