#pragma once

#include "game/MilitaryRank/ItemDescPanel.h"
#include "screen/Reward.h"

namespace kingdom {

/// A prize with its frame and how many it is. A tap tells what an item is.
class ArmedPrizeNode : public Node {
 public:
  static constexpr double side = 110;

  /// The count may stand on a strip of its own.
  ArmedPrizeNode(const Reward& prize, const Ref<PrizeTips>& tips, bool hasStrip = false);

 private:
  void showCount(std::int64_t count, bool hasStrip);
};

}  // namespace kingdom
