/*
 * Builds the list of spending tiers from configuration and server data, and answers questions
 * about it. At first a tier is taken when its level is not above the one reached; markTaken later
 * replaces these flags from an explicit list of levels. The count in takenTiers depends on the
 * sorting by level done when the tiers are read.
 */
#include "game/activity/consumePoint/spendingTiers.h"

#include <algorithm>

#include "screen/fields.h"

namespace kingdom {

double SpendingTier::part(std::int64_t points) const {
  // In a tier from 100 to 200, 150 points give 50 / 100, which is half; 200 or more give 1 here.
  if (points >= to) return 1;
  return ratio(static_cast<double>(points - from), static_cast<double>(to - from));
}

std::vector<SpendingTier> readSpendingTiers(const Value& rows, const Value& told) {
  const std::int64_t reached = told["reachLv"].integer();
  std::vector<SpendingTier> tiers;
  for (const auto& [id, row] : rows.entries()) {
    SpendingTier tier{
        .level = row["level"].integer(), .from = row["rewardMin"].integer(), .to = row["rewardMax"].integer()};
    tier.isTaken = tier.level <= reached;
    const auto& entries = told["costReward"].items();
    // The server's rewards carry no level but are matched by points: the entry's point must equal
    // the upper bound of the tier. A tier without such an entry stays in the list with no rewards.
    const auto entry = std::ranges::find(entries, tier.to, [](const Value& each) { return each["point"].integer(); });
    if (entry != entries.end()) tier.rewards = readRewards((*entry)["reward"]);
    tiers.push_back(std::move(tier));
  }
  std::ranges::stable_sort(tiers, {}, &SpendingTier::level);
  return tiers;
}

void markTaken(std::vector<SpendingTier>& tiers, const std::string& levels) {
  const auto taken = listOf(levels, ",");
  for (SpendingTier& tier : tiers) {
    tier.isTaken =
        std::ranges::any_of(taken, [&](const std::string& level) { return toNumber(level, -1) == tier.level; });
  }
}

std::int64_t missingPoints(const std::vector<SpendingTier>& tiers, std::int64_t points) {
  // The lower bound belongs to the tier and the upper one does not: with tiers 0 to 100 and 100 to
  // 200, exactly 100 points fall into the second and 100 are missing.
  const auto own =
      std::ranges::find_if(tiers, [&](const SpendingTier& tier) { return tier.from <= points && points < tier.to; });
  return own == tiers.end() ? 0 : own->to - points;
}

std::size_t takenTiers(const std::vector<SpendingTier>& tiers) {
  // Counting stops at the first open tier, so the flags true, false, true give 1. When all are
  // taken, find returns the end and the result is the size.
  return static_cast<std::size_t>(std::ranges::find(tiers, false, &SpendingTier::isTaken) - tiers.begin());
}

}  // namespace kingdom
