#pragma once

#include <cstdint>
#include <optional>
#include <string>

namespace kingdom {

/// What the player has of a resource, in short; of stamina also how much there can be.
std::string resourceText(int resType);
/// The part of it that is bound; nothing for a resource that never is.
std::optional<std::int64_t> boundResource(int resType);

bool isStaminaFull();

}  // namespace kingdom
