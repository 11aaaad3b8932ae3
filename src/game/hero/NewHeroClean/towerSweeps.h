#pragma once

#include <cstdint>

#include "value/Value.h"

namespace kingdom {

/// What it takes to sweep the heroes' tower now: to win again, without a fight, on floors that were won before.
struct TowerSweeps {
  std::int64_t floors = 0;        ///< that can be swept
  std::int64_t floorStamina = 0;  ///< for one of them
  std::int64_t neededStamina() const { return floors * floorStamina; }
};
TowerSweeps towerSweeps();

/// Told with the server's reply when floors were swept or sweeps bought. By then all of it has been booked.
inline constexpr const char* towerNews = "hero_tower_clean";

/// What the two requests are for, to `isAsked`.
inline constexpr const char* towerSweep = "generalchallenge.quickBattle";
inline constexpr const char* sweepPurchase = "generalchallenge.buycountall";
/// Sweeps as many floors as the player's stamina allows.
void sweepTower();
/// Buys all sweeps that are still for sale.
void buyTowerSweeps();

}  // namespace kingdom
