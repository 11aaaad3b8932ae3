/*
 * Turns the "rooms" list of a reply into records, in the order of the reply and without checking
 * them; an empty list gives an empty vector.
 */
#include "game/dragonWorldCup/battleRooms.h"

namespace kingdom {

std::vector<BattleRoom> readBattleRooms(const Value& told) {
  std::vector<BattleRoom> rooms;
  for (const auto& room : told["rooms"].items()) {
    rooms.push_back({.index = room["index"].integer(),
                     .isChosen = room["state"].flag(),
                     .beginTime = room["beginTime"].integer(),
                     .endTime = room["endTime"].integer(),
                     .num = room["num"].integer()});
  }
  return rooms;
}

}  // namespace kingdom
