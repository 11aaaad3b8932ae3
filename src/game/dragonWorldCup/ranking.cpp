/*
 * Reads the ranking of each zone. The zones stay in the order of the reply, while the alliances in
 * them are sorted by rank, 1 before 2.
 */
#include "game/dragonWorldCup/ranking.h"

#include <algorithm>

namespace kingdom {

std::vector<ZoneRanking> readZoneRankings(const Value& told) {
  std::vector<ZoneRanking> rankings;
  for (const auto& zone : told["zones"].items()) {
    ZoneRanking ranking{.zone = zone["zone"].integer()};
    for (const auto& alliance : zone["ranks"].items()) {
      ranking.alliances.push_back(
          {readWorldCupAlliance(alliance), alliance["rank"].integer(), alliance["score"].integer()});
    }
    // Alliances that share a rank keep the order of the reply.
    std::ranges::stable_sort(ranking.alliances, {}, &RankedAlliance::rank);
    rankings.push_back(std::move(ranking));
  }
  return rankings;
}

}  // namespace kingdom
