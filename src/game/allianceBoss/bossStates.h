#pragma once

#include "game/allianceBoss/AllianceBossController.h"

namespace kingdom {

/// What keeps a member from summoning a boss. The first reason counts.
enum class BossState { Fighting, LevelLocked, StockShort, RankTooLow, UsedUp, Ready, Closed };

/// The weakest boss of an open group is free as long as the alliance has summoned none today.
bool isFree(const AllianceBosses& bosses, const AllianceBossGroup& group, const AllianceBoss& boss);
BossState stateOf(const AllianceBosses& bosses, const AllianceBossGroup& group, const AllianceBoss& boss,
                  std::int64_t playerRank);

}  // namespace kingdom
