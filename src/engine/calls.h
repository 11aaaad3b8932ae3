#pragma once

#include <memory>

namespace kingdom {

/// For what ends while the engine's callers may be in the middle of it, as when the game logs out while a command is
/// being sent: it lives until they have come back. With no call around the present one it ends at once.
void keepForCallers(std::shared_ptr<void> thing);

}  // namespace kingdom
