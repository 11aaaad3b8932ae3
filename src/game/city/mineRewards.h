#pragma once

#include <string>
#include <vector>

#include "screen/Reward.h"

/// What the neutral land's event gives for scores.
namespace kingdom {

/// Rewards under a heading: of a place or a range of places, or of a score.
struct MinePrize {
  std::string heading;
  std::vector<Reward> rewards;
};

/// The places within a range of scores.
struct MineBand {
  std::string title;
  std::vector<MinePrize> prizes;
};
/// From "xmlContent", a row for each range of places, and "reward", the packs that the rows name. The lowest band comes
/// first, and in each the best place.
std::vector<MineBand> readMineBands(const Value& reply);

/// A score that gives a reward of its own, to be claimed.
struct MineStep {
  std::int64_t index = 0;  ///< by which it is claimed
  double from = 0;         ///< the score of the step before
  double score = 0;
  bool isClaimed = false;
  MinePrize prize;

  /// How much of the way from the step before is done, from 0 to 1.
  double progress(double ownScore) const;
  bool isReached(double ownScore) const { return ownScore >= score; }
};
/// From three lists side by side: "reward_score_list", "reward_list" and "reward_bool_list".
std::vector<MineStep> readMineSteps(const Value& reply);

}  // namespace kingdom
