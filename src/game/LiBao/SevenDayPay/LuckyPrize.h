#pragma once

#include <string>

#include "engine/Node.h"

namespace kingdom {

/// What a place of the lucky draw holds, as it is configured. One that the game does not know is empty.
struct LuckyPrize {
  std::string name;
  std::string description;
  std::string icon;
  std::string color;
};
LuckyPrize luckyPrize(const std::string& id);

/// In the stead of what the place showed.
void showLuckyPrize(Node& place, const LuckyPrize& prize);
/// A window about an effect that was won.
void openWonEffect(const LuckyPrize& prize);

}  // namespace kingdom
