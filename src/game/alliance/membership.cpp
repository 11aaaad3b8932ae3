#include "game/alliance/membership.h"

#include "host/Host.h"

namespace kingdom {

bool isInAlliance() {
  const Value player = host("GlobalData").call("getPlayerInfo");
  return player && player.call("isInAlliance").flag();
}

Value allianceInfo() { return host("GlobalData").call("getPlayerInfo").getProperty("allianceInfo"); }

std::int64_t allianceRank() { return allianceInfo().getProperty("rank").integer(); }

}  // namespace kingdom
