#pragma once

#include <optional>
#include <vector>

#include "screen/Reward.h"

/// What the dragon world cup pays out.
namespace kingdom {

/// What those get who have reached a place, a number of wins, or a round.
struct WorldCupPrize {
  static constexpr std::int64_t withoutEnd = -1;

  std::optional<std::int64_t> min;
  std::optional<std::int64_t> max;
  std::int64_t round = 0;
  std::vector<Reward> reward;
};
std::vector<WorldCupPrize> readWorldCupPrizes(const Value& list);

/// Of the group stage.
struct GroupPrizes {
  std::vector<WorldCupPrize> win;
  std::vector<WorldCupPrize> lose;
};

}  // namespace kingdom
