#pragma once

#include <string>
#include <vector>

#include "engine/ScrollView.h"
#include "screen/Reward.h"

namespace kingdom {

/// Rewards under a heading: of a place, a round or a number of wins.
struct PrizeBox {
  std::string heading;
  std::vector<Reward> reward;
};
/// Shows them below each other, in the stead of what the list held.
void showPrizeBoxes(ScrollView& list, const std::vector<PrizeBox>& boxes);

}  // namespace kingdom
