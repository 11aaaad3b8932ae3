/*
 * Decides whether a boss can be summoned, and if not, which single reason is given.
 */
#include "game/allianceBoss/bossStates.h"

namespace kingdom {

bool isFree(const AllianceBosses& bosses, const AllianceBossGroup& group, const AllianceBoss& boss) {
  // Only the first boss in the group's list can be free, so the order of that list matters.
  return group.isOpen() && bosses.summoned == 0 && !group.bosses.empty() && boss.id == group.bosses.front().id;
}

BossState stateOf(const AllianceBosses& bosses, const AllianceBossGroup& group, const AllianceBoss& boss,
                  std::int64_t playerRank) {
  // The order of the checks decides the answer. Being free lifts only the stock check: a free boss
  // still needs the rank and a summon that is left.
  if (bosses.alive && bosses.alive->id == boss.id) return BossState::Fighting;
  if (!group.isOpen()) return BossState::Closed;
  if (boss.level > group.highestLevel) return BossState::LevelLocked;
  if (bosses.stock < boss.cost && !isFree(bosses, group, boss)) return BossState::StockShort;
  if (playerRank < bosses.lowestRank) return BossState::RankTooLow;
  if (bosses.summoned >= bosses.mostSummoned) return BossState::UsedUp;
  return BossState::Ready;
}

}  // namespace kingdom
