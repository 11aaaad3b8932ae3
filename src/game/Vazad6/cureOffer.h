#pragma once

#include <cstdint>
#include <string>

#include "game/Vazad6/weakSoldiers.h"
#include "screen/resourceBill.h"

/// The cure of the soldiers whom the player has chosen.
namespace kingdom::Vazad6Manager {

/// What it takes, and what the player lacks for it at one moment.
struct CureOffer {
  std::string armies;  ///< who is chosen: "107408;20|107409;5"
  bool isForAll = false;
  CureCost cost;
  ResourceBill lacks;       ///< without fine iron, which no gold replaces
  bool lacksItems = false;  ///< of fine iron
  std::int64_t gold = 0;    ///< for a cure that ends at once

  /// Whether the same soldiers can still be cured for no more gold.
  bool stands() const;
};
CureOffer offerCure();

/// There is one cure at a time.
bool isCureRunning();

}  // namespace kingdom::Vazad6Manager
