/*
 * Reads lists of materials and works out how often a recipe can be made from them, which the
 * scarcest material decides.
 */
#include "game/CommonPopup/composeRules.h"

#include <algorithm>
#include <limits>

#include "screen/fields.h"
#include "value/Value.h"

namespace kingdom {

std::vector<ItemCount> itemCounts(std::string_view text) {
  std::vector<ItemCount> counts;
  for (const auto& entry : fields(text)) {
    if (entry.size() == 2) counts.push_back({entry[0], wholeNumber(entry[1])});
  }
  return counts;
}

std::optional<std::int64_t> possibleCompositions(const std::vector<ItemCount>& materials, const OwnedCount& owned) {
  if (materials.empty()) return 0;
  std::int64_t possible = std::numeric_limits<std::int64_t>::max();
  for (const auto& [itemId, needed] : materials) {
    const auto count = owned(itemId);
    if (!count) return std::nullopt;
    // Owning 7 and 9 where 2 and 4 are needed gives 3 and 2, so 2 is possible. A need of 0 or less
    // allows none, which also avoids a division by zero.
    possible = std::min(possible, needed > 0 ? *count / needed : 0);
  }
  return possible;
}

}  // namespace kingdom
