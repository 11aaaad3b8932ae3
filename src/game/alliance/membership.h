#pragma once

#include <cstdint>

#include "value/Value.h"

namespace kingdom {

/// The player's part in an alliance.

bool isInAlliance();
/// The game's record of it, with "rank", "accPoint" and "helpcount" among its properties.
Value allianceInfo();
std::int64_t allianceRank();
/// Members of rank 4 and 5 lead the alliance.
inline bool isAllianceLeader() { return allianceRank() >= 4; }

}  // namespace kingdom
