#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "screen/Reward.h"

/// The tiers of points that the player's spending reaches.
namespace kingdom {

struct SpendingTier {
  std::int64_t level = 0;
  std::int64_t from = 0;  ///< the points that it is for
  std::int64_t to = 0;
  bool isTaken = false;
  std::vector<Reward> rewards;

  /// How much of it the player has, from 0 to 1.
  double part(std::int64_t points) const;
};

/// In the order of their levels, from the configured rows and the server's answer.
std::vector<SpendingTier> readSpendingTiers(const Value& rows, const Value& told);
/// From then on a tier counts as taken when its level stands in the list "1,2,3".
void markTaken(std::vector<SpendingTier>& tiers, const std::string& levels);
/// The points that are missing to the end of the player's tier, on a bound of two that of the upper one; 0 when no tier
/// is for that many.
std::int64_t missingPoints(const std::vector<SpendingTier>& tiers, std::int64_t points);
/// How many tiers at the beginning are taken.
std::size_t takenTiers(const std::vector<SpendingTier>& tiers);

}  // namespace kingdom
