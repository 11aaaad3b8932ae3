/*
 * Reads the server's garrison records into GarrisonArmy values, and tells from the player's own
 * record whose army one is. A list is read record by record, in its order.
 */
#include "game/world/GarrisonArmy.h"

#include <cmath>
#include <numeric>

#include "game/world/tiles.h"
#include "screen/game.h"
#include "screen/kingdomOffice.h"

namespace kingdom {

bool GarrisonArmy::isOwn() const {
  const Value player = playerRecord();
  // The uid decides when there is one; only an army without it is recognised by its name.
  return uid.empty() ? name == player.getProperty("name").text() : uid == player.getProperty("uid").text();
}

bool GarrisonArmy::isAtMercy() const {
  return KingdomOffice::isKing() && !uid.empty() && !isOwn() && server == homeServer();
}

GarrisonArmy readGarrisonArmy(const Value& record) {
  // The arrival is divided by 1000 and rounded up to whole seconds, so 1500 becomes 2 and never
  // lies before the real moment.
  return {.uuid = record["uuid"].text(),
          .uid = record["uid"].text(),
          .name = record["name"].text(),
          .server = record["serverId"].integer(),
          .portrait = readPortrait(record),
          .troops = record["totalTroops"].number(),
          .arrival = toInteger(std::ceil(record["arrivalTime"].number() / 1000)),
          .units = readUnits(record)};
}

std::vector<GarrisonArmy> readGarrison(const Value& list) {
  std::vector<GarrisonArmy> armies;
  for (const auto& record : list.items()) armies.push_back(readGarrisonArmy(record));
  return armies;
}

double troopsOf(const std::vector<GarrisonArmy>& armies) {
  // The sum starts from 0.0, not 0, so that it is added up as a double.
  return std::accumulate(armies.begin(), armies.end(), 0.0,
                         [](double sum, const GarrisonArmy& army) { return sum + army.troops; });
}

}  // namespace kingdom
