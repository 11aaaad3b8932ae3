#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "value/Value.h"

/// What the player has of the resources of WorldResourceType, gold among them.
namespace kingdom {

std::int64_t ownedResource(int resType);
std::string resourceName(std::int64_t resType);
std::string resourceIcon(std::int64_t resType);
/// In short; of stamina also how much there can be.
std::string resourceText(int resType);
/// The part that is bound; nothing for a resource that never is.
std::optional<std::int64_t> boundResource(int resType);

bool isStaminaFull();

/// Opens the screen where the player gets more of a resource by using or buying items. The game's own screen may want
/// to know what it is for.
void openResourceSource(int resType, Value purpose = Value::dictionary(), bool asWindow = false);

}  // namespace kingdom
