#pragma once

#include <cstdint>
#include <vector>

#include "value/Value.h"

namespace kingdom {

/// A time at which alliances may fight their battle of the round.
struct BattleRoom {
  std::int64_t index = 0;      ///< counted from 0; players count from 1
  bool isChosen = false;       ///< by the player's alliance
  std::int64_t beginTime = 0;  ///< in seconds, like the next
  std::int64_t endTime = 0;
  std::int64_t num = 0;  ///< how many alliances have chosen it
};
std::vector<BattleRoom> readBattleRooms(const Value& told);

}  // namespace kingdom
