#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "value/Value.h"

/// How the stages of the expedition are configured.
namespace kingdom {

/// The places in the ranking of a stage that earn one reward.
struct FortressStageRankRwdData {
  std::optional<std::int64_t> bottomRank;  ///< the best of them; nothing for a band that cannot be read
  std::optional<std::int64_t> topRank;     ///< nothing for all from the first on
  std::string rwdId;

  bool isContain(std::int64_t rank) const;
};

/// What a band of a single number stands for, such as the "4" of "4;reward".
enum class LonePlace { AndBeyond, Alone };
/// From "1-3;reward|4-;reward".
std::vector<FortressStageRankRwdData> readRankRewards(const std::string& text, LonePlace lone);

/// A row of "new_wk_reward".
struct FortressStageData {
  std::string id;
  std::int64_t stage = 0;
  std::string name;                          ///< id of its text
  std::vector<std::string> earnPointWayIds;  ///< of the rows that tell what brings points
  std::string rankreward;                    ///< its bands, as they are written

  std::string getName() const;
};
std::optional<FortressStageData> findStage(const Value& rows, std::int64_t stage);

/// Points that earn a reward in a stage: a row of "new_wk_person_reward".
struct PointMilestone {
  enum Type { Personal = 1, Alliance = 2 };
  struct Science {
    std::string id;
    std::int64_t level = 0;
  };

  std::string id;
  Type type = Personal;
  std::int64_t target = 0;
  std::int64_t bottom = 0;         ///< the target before it
  std::string reward;              ///< id of the list behind it
  std::string name;                ///< id of its text
  std::int64_t value = 0;          ///< that all of the reward is worth
  std::optional<Science> science;  ///< that the player needs to take it

  bool isReached(std::int64_t points) const { return points >= target; }
  /// How far points are on the way from the milestone before it.
  double part(std::int64_t points) const;
  /// Whether a player looks for it: on the way to it, or with its reward still to be taken.
  bool isCurrent(std::int64_t points, bool isTaken) const;
};
/// Those of a stage for a player with such a city, the lowest target first.
std::vector<PointMilestone> milestonesOf(const Value& rows, PointMilestone::Type type, std::int64_t stage,
                                         std::int64_t cityLevel);

}  // namespace kingdom
