/*
 * Reads the reputation levels from their rows and finds the level, colour and progress for a
 * number of points. readReputationLevels sorts by level, and the lookups rely on that order,
 * taking the front as the lowest level and the back as the highest. prestigeProgress builds on
 * levelAt and compares the pointer it returns with both ends of the same vector.
 */
#include "game/civilization/reputationLevels.h"

#include <algorithm>

#include "CommonLib/externPlus.h"
#include "screen/fields.h"

namespace kingdom {

namespace {

/// "0;1000", "0-1000", or where the last level begins: "3000", "3000;". A "-" in front is a sign.
void readPoints(const std::string& text, ReputationLevel& level) {
  const auto dash = text.find('-');
  // In "0-1000" the dash at position 1 separates, while in "-500" it stands at 0 and the text
  // stays one number.
  const bool isDashed = text.find(';') == std::string::npos && dash != std::string::npos && dash > 0;
  const auto parts = listOf(text, isDashed ? "-" : ";");
  const auto number = [&](std::size_t part) { return part < parts.size() ? wholeNumber(parts[part]) : 0; };
  // "3000;" has no second number, so both ends become 3000.
  const bool hasEnd = parts.size() > 1 && !parts[1].empty();
  level.min_point = number(0);
  level.max_point = hasEnd ? number(1) : level.min_point;
}

}  // namespace

std::string ReputationLevel::title() const { return getLang(dialog) + (value.empty() ? "" : getLang(value)); }

std::vector<ReputationLevel> readReputationLevels(const Value& rows) {
  std::vector<ReputationLevel> levels;
  for (const auto& [id, row] : rows.entries()) {
    auto& level = levels.emplace_back(ReputationLevel{.level = row["reputation_level"].integer(),
                                                      .dialog = row["dialog"].text(),
                                                      .value = row["value"].text(),
                                                      .reputation_group = row["reputation_group"].integer(),
                                                      .icon = row["icon"].text(),
                                                      .building_ccb = row["building_ccb"].text(),
                                                      .limit = row["limit"].number(),
                                                      .action_limit = row["action_limit"].number()});
    readPoints(row["reputation_point"].text(), level);
  }
  std::ranges::stable_sort(levels, {}, &ReputationLevel::level);
  return levels;
}

const ReputationLevel* levelAt(const std::vector<ReputationLevel>& levels, std::int64_t points) {
  if (levels.empty()) return nullptr;
  // The last level has no upper limit, whatever its max_point says.
  if (points >= levels.back().min_point) return &levels.back();
  // An end belongs to the next level: with 0 to 1000 and 1000 to 3000, 1000 points give the
  // second. Points below the first level still give the first.
  const auto found = std::ranges::find_if(levels, [&](const auto& level) { return level.max_point > points; });
  return found == levels.end() ? &levels.front() : &*found;
}

Color titleColor(const ReputationLevel* level) {
  // Without a level the group counts as 0 and gets the default colour.
  switch (level ? level->reputation_group : 0) {
    case 1: return {181, 181, 181};
    case 2: return {43, 118, 42};
    case 3: return {68, 182, 67};
    case 4: return {92, 255, 91};
    case 5: return {247, 139, 51};
    default: return {172, 48, 42};
  }
}

PrestigeProgress prestigeProgress(const std::vector<ReputationLevel>& levels, std::int64_t points) {
  const ReputationLevel* level = levelAt(levels, points);
  if (!level) return {};
  // Tested before the front, so a single level counts as the last and is full.
  if (level == &levels.back()) return {level->min_point, 1};
  if (level == &levels.front()) return {level->max_point, 0};
  // The points are set against the end of the level, not its span: in a level from 1000 to 3000,
  // 1500 points are measured against 3000.
  return {level->max_point, ratio(static_cast<double>(points), static_cast<double>(level->max_point))};
}

}  // namespace kingdom
