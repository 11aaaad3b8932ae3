/*
 * Reads the player's armies and traps from the game's shared data into Army structs and writes
 * single values back. An Army's fields are a snapshot, so after setFree it has to be read again to
 * show the new count.
 */
#include "game/soldier/armies.h"

#include "host/Host.h"
#include "screen/game.h"

namespace kingdom {

namespace {

// The record is kept beside the copied fields because Army::number and the callers' questions
// about icons go to it.
Army readArmy(const std::string& id, const Value& record) {
  const auto property = [&](const char* name) { return record.getProperty(name); };
  return {.id = id,
          .free = property("free").integer(),
          .march = property("march").integer(),
          .power = property("power").number(),
          .wood = property("wood").number(),
          .stone = property("stone").number(),
          .iron = property("iron").number(),
          .food = property("food").number(),
          .fineIron = property("fine_iron").integer(),
          .time = property("time").number(),
          .record = record};
}

std::vector<Army> readList(const char* list) {
  std::vector<Army> all;
  for (const auto& [id, record] : sharedData().getProperty(list).entries()) all.push_back(readArmy(id, record));
  return all;
}

}  // namespace

// The record is tested before it is read, so an unknown id gives nothing rather than an army full
// of zeros.
std::optional<Army> findArmy(const std::string& id) {
  const Value record = host("GlobalData").call("getArmyInfoById", id);
  return record ? std::optional(readArmy(id, record)) : std::nullopt;
}

std::vector<Army> armies() { return readList("armyList"); }
std::vector<Army> traps() { return readList("fortList"); }

bool setFree(const std::string& armyId, std::int64_t count) {
  const Value record = host("GlobalData").call("getArmyInfoById", armyId);
  if (record) record.setProperty("free", count);
  return static_cast<bool>(record);
}

// Subtracts without a lower limit, and a negative number raises the power. Without a player
// nothing happens.
void lowerArmyPower(std::int64_t by) {
  const Value player = playerRecord();
  if (player) player.setProperty("armyPower", player.getProperty("armyPower").integer() - by);
}

}  // namespace kingdom
