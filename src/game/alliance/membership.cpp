/*
 * Answers questions about the player's alliance from the game's record, read anew at each call, so
 * that a change of rank or alliance counts at once.
 */
#include "game/alliance/membership.h"

#include "CommonLib/externPlus.h"
#include "screen/game.h"

namespace kingdom {

bool isInAlliance() {
  // Tested before the call, as there may be no record yet.
  const Value player = playerRecord();
  return player && player.call("isInAlliance").flag();
}

std::string ownAllianceId() { return playerRecord().call("getAllianceId").text(); }

Value allianceInfo() { return playerRecord().getProperty("allianceInfo"); }

std::int64_t allianceRank() { return allianceInfo().getProperty("rank").integer(); }

bool mayDecideForAlliance() {
  const bool may = !isInAlliance() || isAllianceLeader();
  if (!may) YesNoDialog::show(getLang("E100119"));
  return may;
}

}  // namespace kingdom
