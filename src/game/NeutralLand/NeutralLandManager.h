#pragma once

#include <cstdint>
#include <functional>
#include <string>

#include "game/utility/gameConst.h"
#include "value/Value.h"

namespace kingdom {

/// The neutral land is a server of its own, where kingdoms fight for a miracle and its winners gather afterwards.
struct NeutralLand {
  NeutralLandState stage = NeutralLandState::Closed;
  std::int64_t load = 0;        ///< what the player's troops have gathered so far
  double loadBonus = 0;         ///< of what they may gather, in percent
  std::int64_t enterPause = 0;  ///< for how many seconds a player who leaves has to stay out
  Value miracle;                ///< as its tile of the map tells it; nothing until the server has
};

namespace NeutralLandManager {

const NeutralLand& land();

/// The game carries the player there, or back home.
void enterNeutralLand(std::int64_t server);
void leaveNeutralLand();
/// Asks who holds a sentry tower: "army", "soldiers", "maxSoldiers" and "owner".
void getTowerDetail(std::int64_t world, const std::string& tower, std::function<void(const Value& detail)> told);

}  // namespace NeutralLandManager

}  // namespace kingdom
