#pragma once

#include <string>
#include <vector>

#include "screen/Reward.h"

namespace kingdom {

/// Rewards of which a gift item offers several packages.
struct GiftPackage {
  std::string id;  ///< of the rewards
  std::string name;
  std::string icon;
  bool isUnfolded = false;
  std::vector<Reward> rewards;  ///< while it is unfolded
};

/// What a gift item offers, and how many packages of it the player takes.
struct GiftOffer {
  std::vector<GiftPackage> packages;
  std::size_t count = 0;
  std::string description;
};
/// From a row of the table "convert"; without one nothing is offered.
GiftOffer readGiftOffer(const Value& row);

/// Ticks a package, or takes its tick back. One tick too many drops the oldest.
void tick(std::vector<std::string>& chosen, const std::string& packageId, std::size_t most);

}  // namespace kingdom
