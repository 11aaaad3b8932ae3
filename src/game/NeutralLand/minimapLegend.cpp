/*
 * Reads rows of levels for a legend, skips those without a level or things, and cuts long ones to
 * the row's room.
 */
#include "game/NeutralLand/minimapLegend.h"

#include <algorithm>

#include "screen/fields.h"

namespace kingdom {

std::vector<MinimapLevel> minimapLevels(const Value& group) {
  std::vector<MinimapLevel> levels;
  for (const auto& entry : group.entries()) {
    const Value& row = entry.second;
    MinimapLevel level{row["level"].integer(), listOf(row["item"].text())};
    if (!row.has("level") || level.things.empty()) continue;
    if (level.things.size() > MinimapLevel::mostThings) level.things.resize(MinimapLevel::mostThings);
    levels.push_back(std::move(level));
  }
  // Stable, so rows of the same level keep the order of the group.
  std::ranges::stable_sort(levels, {}, &MinimapLevel::level);
  return levels;
}

}  // namespace kingdom
