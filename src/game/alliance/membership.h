#pragma once

#include <cstdint>
#include <string>

#include "value/Value.h"

namespace kingdom {

/// The player's part in an alliance.

bool isInAlliance();
/// "" for who is in none.
std::string ownAllianceId();
/// The game's record of it, with "rank", "accPoint" and "helpcount" among its properties.
Value allianceInfo();
std::int64_t allianceRank();
/// Members of rank 4 and 5 lead the alliance.
inline bool isAllianceLeader() { return allianceRank() >= 4; }
/// Whether the player may decide for the alliance. Who may not is told so; of those without one the server knows
/// better.
bool mayDecideForAlliance();

}  // namespace kingdom
