#pragma once

#include <vector>

#include "game/dragonWorldCup/worldCupAlliance.h"

namespace kingdom {

/// An alliance in the ranking of its zone.
struct RankedAlliance : WorldCupAlliance {
  std::int64_t rank = 0;
  std::int64_t score = 0;
};
struct ZoneRanking {
  std::int64_t zone = 0;
  std::vector<RankedAlliance> alliances;  ///< the best first
};
/// The player's own zone first, as the server tells them.
std::vector<ZoneRanking> readZoneRankings(const Value& told);

}  // namespace kingdom
