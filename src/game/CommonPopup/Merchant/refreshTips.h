#pragma once

#include <cstdint>
#include <string>

namespace kingdom {

/// Why a player is asked before the merchant's offers are renewed for gold.
enum class RefreshTip {
  None = 0,
  FirstOfDay = 1,
  PriceChanged = 2,  ///< since the last time, or it is high
  BestIsThere = 3    ///< the best offer of the day would go
};

/// What this device remembers of earlier renewals.
struct RefreshMemory {
  std::string day;            ///< that the first one was made on, by the time at which it ended; "" for none yet
  std::int64_t cost = 0;      ///< of the last one today
  std::int64_t warnings = 0;  ///< about today's prices: after 1 only a high price is told, after 2 none

  static RefreshMemory load();
  void save() const;
};

/// What there is to renew.
struct RefreshState {
  std::int64_t cost = 0;
  std::int64_t highCost = 0;  ///< from beyond which a price is high
  bool hasBest = false;
  std::int64_t now = 0;
  std::int64_t tomorrow = 0;  ///< when the day ends
};

/// A warning about a price counts as given.
RefreshTip refreshTip(const RefreshState& state, RefreshMemory& memory);

}  // namespace kingdom
