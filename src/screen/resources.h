#pragma once

#include <cstdint>
#include <optional>
#include <string>

/// What the player has of the resources of WorldResourceType.
namespace kingdom {

std::int64_t ownedResource(int resType);
/// In short; of stamina also how much there can be.
std::string resourceText(int resType);
/// The part that is bound; nothing for a resource that never is.
std::optional<std::int64_t> boundResource(int resType);

bool isStaminaFull();

/// Opens the screen where the player gets more of a resource by using or buying items.
void openResourceSource(int resType);

}  // namespace kingdom
