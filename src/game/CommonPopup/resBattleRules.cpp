/*
 * Decides from the times and rounds of a battle which moment the player waits for and how many
 * seconds are left.
 */
#include "game/CommonPopup/resBattleRules.h"

namespace kingdom {

std::optional<ResBattleWait> resBattleWait(const ResBattle& battle, std::int64_t now) {
  const ResBattleWait untilEnd{ResBattleWait::End, battle.end - now};
  if (now < battle.start) return ResBattleWait{ResBattleWait::Start, battle.start - now};
  if (now > battle.end) return ResBattleWait{ResBattleWait::Over};
  if (battle.round == battle.lastRound) return untilEnd;
  if (now <= battle.roundEnd) return ResBattleWait{ResBattleWait::NextRound, battle.roundEnd - now};
  // Guards the division below.
  if (battle.roundLength <= 0) return std::nullopt;
  // Counts the rounds begun since roundEnd, rounded up. With roundEnd 1000, length 600 and now
  // 1700 it is (700 + 599) / 600 = 2, so the next round comes at 2200, in 500 seconds.
  const std::int64_t begun = (now - battle.roundEnd + battle.roundLength - 1) / battle.roundLength;
  // Once the last round has begun, no further one is to come and the end is what is left.
  if (battle.round + begun >= battle.lastRound) return untilEnd;
  return ResBattleWait{ResBattleWait::NextRound, battle.roundEnd + begun * battle.roundLength - now};
}

}  // namespace kingdom
