/*
 * Reads the configured stages, ranking bands and point milestones into plain values and answers
 * questions about them. No state is kept here, so callers pass in the stage, city level and
 * points. A band or science that does not fit its pattern comes back empty, and the entries around
 * it are still read.
 */
#include "game/fortress/expeditionStages.h"

#include <cmath>

#include "screen/fields.h"

namespace kingdom {

namespace {

// NaN marks text that is not a number, so that a written 0 still counts as a place.
std::optional<std::int64_t> readPlace(std::string_view text) {
  const double place = toNumber(text, NAN);
  return std::isnan(place) ? std::nullopt : std::optional(toInteger(place));
}

/// Without a reward when it is written in another way.
FortressStageRankRwdData readBand(const std::string& text, LonePlace lone) {
  const auto parts = listOf(text);
  // The empty band still takes its position in the list. Having no bottomRank, it contains no rank
  // at all.
  if (parts.size() != 2) return {};
  const std::string& places = parts[0];
  const auto dash = places.find('-');
  // Without a dash, substr() takes the whole text, as dash is npos then. "1-3;reward" gives 1 to 3
  // and "4-;reward" gives 4 and beyond, while for "4;reward" lone decides.
  FortressStageRankRwdData band{.bottomRank = readPlace(places.substr(0, dash)), .rwdId = parts[1]};
  if (dash == std::string::npos) {
    if (lone == LonePlace::Alone) band.topRank = band.bottomRank;
  } else if (dash + 1 < places.size()) {
    band.topRank = readPlace(places.substr(dash + 1));
    // For "1-x" the beginning is dropped as well, or the band would pass for one that goes from 1
    // on without an end.
    if (!band.topRank) band.bottomRank.reset();
  }
  return band;
}

std::optional<PointMilestone::Science> readScience(const std::string& text) {
  const auto parts = listOf(text);
  if (parts.size() != 2) return std::nullopt;
  return PointMilestone::Science{parts[0], wholeNumber(parts[1])};
}

}  // namespace

bool FortressStageRankRwdData::isContain(std::int64_t rank) const {
  return bottomRank && rank >= *bottomRank && (!topRank || rank <= *topRank);
}

std::vector<FortressStageRankRwdData> readRankRewards(const std::string& text, LonePlace lone) {
  std::vector<FortressStageRankRwdData> bands;
  for (const auto& band : listOf(text, "|")) bands.push_back(readBand(band, lone));
  return bands;
}

std::string FortressStageData::getName() const { return getLang(name); }

// The first row with this stage is taken. A row without the field is skipped, whatever stage is
// asked for.
std::optional<FortressStageData> findStage(const Value& rows, std::int64_t stage) {
  for (const auto& [id, row] : rows.entries()) {
    if (!row.has("stage") || row["stage"].integer() != stage) continue;
    return FortressStageData{.id = id,
                             .stage = stage,
                             .name = row["name"].text(),
                             .earnPointWayIds = listOf(row["score"].text()),
                             .rankreward = row["rankreward"].text()};
  }
  return std::nullopt;
}

// With a bottom of 100 and a target of 300, 150 points are 50 of 200, a quarter of the way.
double PointMilestone::part(std::int64_t points) const {
  if (isReached(points)) return 1;
  return ratio(static_cast<double>(points - bottom), static_cast<double>(target - bottom));
}

// With a bottom of 100 and a target of 200, 50 points are too few and 150 are on the way. At 250
// it stays current until the reward is taken, so several milestones can be current at once.
bool PointMilestone::isCurrent(std::int64_t points, bool isTaken) const {
  return points >= bottom && !(isReached(points) && isTaken);
}

std::vector<PointMilestone> milestonesOf(const Value& rows, PointMilestone::Type type, std::int64_t stage,
                                         std::int64_t cityLevel) {
  std::vector<PointMilestone> milestones;
  for (const auto& [id, row] : rows.entries()) {
    // Both limits are included: a range from 5 to 10 fits city levels 5 and 10.
    const bool isForCity = row["castle_min"].integer() <= cityLevel && cityLevel <= row["castle_max"].integer();
    if (row["type"].integer() != type || row["stage"].integer() != stage || !isForCity) continue;
    milestones.push_back({.id = row.has("id") ? row["id"].text() : id,
                          .type = type,
                          .target = row["target"].integer(),
                          .reward = row["reward"].text(),
                          .name = row["name"].text(),
                          .value = row["value"].integer(),
                          .science = readScience(row["science_quest"].text())});
  }
  // The sorting has to come before the bottoms are set, since each is the target of the one
  // before. Targets of 300, 100 and 200 become the stretches 0 to 100, 100 to 200 and 200 to 300;
  // the first keeps its bottom of 0.
  std::ranges::stable_sort(milestones, {}, &PointMilestone::target);
  for (std::size_t i = 1; i < milestones.size(); ++i) milestones[i].bottom = milestones[i - 1].target;
  return milestones;
}

}  // namespace kingdom
