#pragma once

#include <string>
#include <vector>

#include "game/LiBao/LibaoCommonFunc.h"

namespace kingdom::FestivalStoreController {

/// The event whose store it is.
inline constexpr const char* activityId = "57189";

/// Whether the game has the luxury part of the festival.
bool getFunctionOn();
/// What the festival adds to the gold pack that is sold under that id, while it is on.
std::vector<ItemData> getActExtraItemData(const std::string& productId);

}  // namespace kingdom::FestivalStoreController
