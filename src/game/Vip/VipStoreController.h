#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

/// The SVIP store: who has reached SVIP level 10 opens it once for SVIP points, and what is bought there raises its
/// level. The game's record of the player keeps how far it is.
namespace kingdom::VipStoreController {

/// SVIP points that count for no level: what the store is paid with.
std::int64_t sparePoints();
/// What opening the store costs.
std::int64_t activationCost();
/// 0 while the store is closed.
std::int64_t storeLevel();

/// Opens the store. RetGetSellItemMsg tells when its goods are there, or that it stays closed.
void activeSvipShip();

struct StoreLevel {
  std::int64_t exp = 0;       ///< that it takes
  std::int64_t next_exp = 0;  ///< at which it ends, counted from the first level
};
/// The levels from 1 on, without gaps.
std::vector<StoreLevel> getShopData();

/// Experience within a level.
struct StoreExp {
  std::int64_t gained = 0;
  std::int64_t needed = 0;  ///< for the next level; of the last one there may be more than that
};
/// Puts a level right that is beyond the last one.
StoreExp getSvipStoreExp();
/// Adds experience. True when the store has reached another level.
bool setSvipStoreExp(std::int64_t addExp);

/// What has been bought there costs so many points and brings so much experience. MSG_VIP_STORE_CHANGE tells whether
/// the store's level has risen.
void bookPurchase(std::int64_t points, std::int64_t exp);

}  // namespace kingdom::VipStoreController
