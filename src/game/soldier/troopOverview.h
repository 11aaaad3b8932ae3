#pragma once

#include <cstdint>
#include <string>
#include <vector>

/// How the overview of all troops orders and counts them.
namespace kingdom {

/// The ids of one kind stand together, the highest first. A kind without any is left out.
using UnitGroups = std::vector<std::vector<std::string>>;

enum class TroopPlace { Home, March };
/// Foot soldiers, riders, archers and engines. Others are not shown, nor is the unit 107408 in a march.
UnitGroups groupTroops(const std::vector<std::string>& ids, TroopPlace place);
/// By their levels.
UnitGroups groupTraps(const std::vector<std::string>& ids);

/// "I" to "XXX"; levels beyond are held within.
std::string levelNumeral(std::int64_t level);

/// How many formations the player can set up. A running SVIP period adds some.
std::int64_t formationCount(std::int64_t cityLevel, double fromSvip);

struct HospitalRoom {
  double room = 0;
  double percent = 0;       ///< of it in a battle; 0 when there is none
  double added = 0;         ///< for a world cup
  bool isWorldCup = false;  ///< on the server where it is fought
};
double roomFor(const HospitalRoom& hospital);

}  // namespace kingdom
