#pragma once

#include <string>
#include <vector>

#include "game/MilitaryRank/ArmedPrizeNode.h"

namespace kingdom {

/// A row of the prize ladder: a place in the week's ranking, or a level, with what it earns.
struct ArmedPrizeRow {
  std::string title;
  std::vector<Reward> prizes;
};
/// From {"min", "max", "reward": [{"item", "num"}]}.
ArmedPrizeRow readArmedPrizes(const Value& record);
/// From the level's row, whose "reward" is "item;count|item;count".
ArmedPrizeRow armedLevelPrizes(std::int64_t level);

class ArmedPrizeCell : public Node {
 public:
  static constexpr Size size{620, 160};

  /// Every second row has a darker ground.
  ArmedPrizeCell(const ArmedPrizeRow& row, bool isEven, const Ref<PrizeTips>& tips);
};

}  // namespace kingdom
