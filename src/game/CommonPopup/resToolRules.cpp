/*
 * Holds the rules for the lists of resource items: which tabs stand side by side, which items are
 * shown, how many can be bought and which packs go with a resource.
 */
#include "game/CommonPopup/resToolRules.h"

#include <algorithm>

#include "game/utility/gameConst.h"

namespace kingdom {

using namespace WorldResourceType;

std::vector<int> resourceTabs(int resType, const ResourceLevels& levels, bool hasLimestone) {
  if (resType == Silver || resType == Stamina) return {resType};
  std::vector<int> stones{Sandstone, Carbite, Marble, Granite, Limestone};
  if (std::ranges::find(stones, resType) != stones.end()) {
    // Limestone has to stay last in the list, since this takes off the last entry.
    if (!hasLimestone) stones.pop_back();
    return stones;
  }
  std::vector<int> basic{Wood, Food};
  if (levels.city >= levels.iron) basic.push_back(Iron);
  if (levels.city >= levels.stone) basic.push_back(Stone);
  return basic;
}

bool isToolShown(const ToolInfo& item, std::int64_t cityLevel) {
  // For goods with a price the level decides, even if the player has none. For the others the
  // count decides and the level is ignored.
  return item.price > 0 ? item.limitLv <= cityLevel : item.count > 0;
}

bool isResToolShown(const ToolInfo& item, int resType, std::int64_t cityLevel) {
  return item.type2 == resType && isToolShown(item, cityLevel);
}

std::int64_t mostToBuy(std::int64_t gold, std::int64_t price) {
  // With 95 gold and a price of 20 it is 4; with 10 gold the 0 is raised to 1. A price of 0 gives
  // 1 without dividing.
  return price > 0 ? std::max<std::int64_t>(gold / price, 1) : 1;
}

int packsWithResource(int resType) {
  switch (resType) {
    case Food: return 4;
    case Wood: return 5;
    case Iron: return 6;
    case Stone: return 7;
    default: return 1;
  }
}

}  // namespace kingdom
