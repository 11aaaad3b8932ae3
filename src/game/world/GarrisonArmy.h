#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "game/world/TroopGrid.h"
#include "screen/portrait.h"

namespace kingdom {

/// A player's army in a building that kingdoms fight for, or on its way there.
struct GarrisonArmy {
  std::string uuid;
  std::string uid;  ///< of the player; "" for soldiers that belong to nobody
  std::string name;
  std::int64_t server = 0;  ///< that the player comes from
  Portrait portrait;
  double troops = 0;
  std::int64_t arrival = 0;  ///< in seconds of the server's time; 0 when it is not told
  std::vector<TroopUnit> units;

  bool isOwn() const;
  /// The king may send home whom he has led here, but for himself.
  bool isAtMercy() const;
};

/// {"uuid", "uid", "name", "serverId", "pic", "picVer", "totalTroops", "arrivalTime", "soldiers", "newGeneral",
/// "petDragon"}
GarrisonArmy readGarrisonArmy(const Value& record);
std::vector<GarrisonArmy> readGarrison(const Value& list);
double troopsOf(const std::vector<GarrisonArmy>& armies);

}  // namespace kingdom
