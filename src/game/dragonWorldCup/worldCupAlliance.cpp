/*
 * Reads the fields that the alliances of the cup have in common and shows them where a screen
 * wants them. A WorldCupAlliancePlace holds references, so its labels and nodes have to exist for
 * as long as it is used.
 */
#include "game/dragonWorldCup/worldCupAlliance.h"

#include "CommonLib/externPlus.h"
#include "game/dragonWorldCup/worldCupPictures.h"
#include "screen/allianceFlag.h"
#include "screen/names.h"

namespace kingdom {

std::string WorldCupAlliance::fullName() const { return name + allianceTag(abbr); }

WorldCupAlliance readWorldCupAlliance(const Value& told) {
  return {.allianceId = told["allianceId"].text(),
          .name = told["name"].text(),
          .abbr = told["abbr"].text(),
          .kingdomName = told["kingdomName"].text(),
          .icon = told["icon"].text(),
          .country = told["country"].text()};
}

void showWorldCupAlliance(const WorldCupAlliance& alliance, const WorldCupAlliancePlace& place) {
  place.name.setString(getLang("108596", alliance.fullName()));
  place.kingdom.setString(getLang("140031", alliance.kingdomName));
  // The scale goes onto the flag that comes back, not onto its place, and is left out if there is
  // none.
  if (const auto flag = showAllianceFlag(place.flag, alliance.icon)) flag->setScale(place.flagScale);
  showCountryFlag(place.country, alliance.country);
}

}  // namespace kingdom
