#pragma once

#include "game/activity/57133/57133controller.h"

namespace kingdom {

/// The rewards of a tier below each other, with what the next tier adds. It hangs down from where it stands.
class TierRewardList : public Node {
 public:
  /// How far down it reaches.
  double show(const std::vector<TierReward>& rewards, bool hasNext);
};

}  // namespace kingdom
