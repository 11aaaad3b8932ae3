#include "game/alliance/membership.h"

#include "CommonLib/externPlus.h"

namespace kingdom {

bool isInAlliance() {
  const Value player = host("GlobalData").call("getPlayerInfo");
  return player && player.call("isInAlliance").flag();
}

std::string ownAllianceId() { return host("GlobalData").call("getPlayerInfo").call("getAllianceId").text(); }

Value allianceInfo() { return host("GlobalData").call("getPlayerInfo").getProperty("allianceInfo"); }

std::int64_t allianceRank() { return allianceInfo().getProperty("rank").integer(); }

bool mayDecideForAlliance() {
  const bool may = !isInAlliance() || isAllianceLeader();
  if (!may) YesNoDialog::show(getLang("E100119"));
  return may;
}

}  // namespace kingdom
