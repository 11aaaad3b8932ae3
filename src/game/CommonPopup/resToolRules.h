#pragma once

#include <cstdint>
#include <vector>

#include "screen/items.h"

namespace kingdom {

/// The main city's level, and those at which it learns of iron and stone.
struct ResourceLevels {
  std::int64_t city = 0;
  std::int64_t iron = 0;
  std::int64_t stone = 0;
};

/// The resources between which the player can change, by the one that is asked for.
std::vector<int> resourceTabs(int resType, const ResourceLevels& levels, bool hasLimestone);

/// Whether lists of items to use show one: goods from their city level on, others while the player has some.
bool isToolShown(const ToolInfo& item, std::int64_t cityLevel);
/// The same for the list of a resource.
bool isResToolShown(const ToolInfo& item, int resType, std::int64_t cityLevel);

/// How many the player can pay, but no less than the dialog needs to show: one.
std::int64_t mostToBuy(std::int64_t gold, std::int64_t price);

/// The gift packs that are advertised with a resource, by their show type.
int packsWithResource(int resType);

}  // namespace kingdom
