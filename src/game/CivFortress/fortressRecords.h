#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "game/world/GarrisonArmy.h"
#include "value/Value.h"

/// What is known of the fortresses that players place on the world map.
namespace kingdom {

/// Troops in a fortress: the owner's, or those of somebody who helps.
struct FortressTroop : GarrisonArmy {
  std::int64_t raceType = 0;  ///< the owner's civilization, after which soldiers look
};

/// A player's fortress, as the server tells of it. Times are in seconds.
struct CivFortress {
  enum Status : int { None = 0, Building = 1, Built = 2 };

  std::string uid;  ///< of its owner
  Status status = None;
  std::int64_t level = 0;
  std::int64_t pointId = 0;    ///< its tile
  std::int64_t buildTime = 0;  ///< when it is built; 0 when that is not told
  std::int64_t lastOutputTime = 0;
  std::int64_t lastSettleTime = 0;  ///< of the last collection; 0 for none
  std::int64_t resourceNum = 0;     ///< crystals that it holds
  std::int64_t output = 0;          ///< of crystals at a time
  std::int64_t beRobNum = 0;        ///< crystals that others have taken
  std::int64_t def = 0;
  bool hasGarrison = false;  ///< of its owner
  std::vector<FortressTroop> army;
  std::int64_t maxMarchSoldierCount = 0;  ///< of the owner
  std::int64_t maxAidSoldierCount = 0;    ///< of all who help

  /// 0 while the owner has none there.
  double ownTroops() const;
};
/// From the server's reply, or from what the map knows of the tile.
CivFortress readFortress(const Value& record);

/// A row of "civilization_fortress".
struct CivFortressLevel {
  // What placing it costs
  std::int64_t wood = 0;
  std::int64_t iron = 0;
  std::int64_t integral = 0;  ///< of the civilization's score
  std::int64_t time = 0;      ///< that building takes, in seconds

  std::int64_t storage_ceiling = 0;
  std::int64_t plunder_number = 0;     ///< from which others have taken as much as they can
  std::int64_t value_f = 0;            ///< full defence
  std::int64_t soldier_max = 0;        ///< of the owner that count for gathering
  std::int64_t garrison_quantity = 0;  ///< players who may help
};
std::map<std::int64_t, CivFortressLevel> readFortressLevels(const Value& rows);

/// Who has placed the fortress on a tile, as the map knows it.
struct FortressOwner {
  std::string name;
  std::string abbr;  ///< of the alliance; "" for none
  std::string allianceId;
};
FortressOwner ownerOfTile(std::int64_t tile);

}  // namespace kingdom
