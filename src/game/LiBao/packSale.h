#pragma once

#include "game/LiBao/Pack.h"

namespace kingdom {

/// A gift pack that the game offers on its own, outside of its shop.
struct PackSale {
  Pack pack;
  std::string badge;           ///< a picture
  std::string stamp;           ///< another
  std::optional<bool> isBest;  ///< of all sales; nothing where the game does not say
  bool isForOthers = false;    ///< it can be sent to another player
  bool bindsAccount = false;   ///< the player is asked for that afterwards
  bool isSmall = false;        ///< stands in a lower window, without a list that scrolls
  bool hasDetails = false;     ///< a button leads to them
};

/// From the line in which the game writes it; nothing for a pack without artwork for this.
std::optional<PackSale> readPackSale(std::string_view line);

}  // namespace kingdom
