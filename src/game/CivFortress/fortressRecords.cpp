/*
 * Turns the game's loosely typed values into the plain structs that the fortress code works with:
 * one fortress from a record, the level table from its configured rows, and a tile's owner from
 * the map. Nothing is kept between calls, so a result is a snapshot that doesn't follow later
 * changes.
 */
#include "game/CivFortress/fortressRecords.h"

namespace kingdom {

// The first entry whose uid equals the fortress's own decides; further ones are not added up.
double CivFortress::ownTroops() const {
  const auto own = std::ranges::find(army, uid, &FortressTroop::uid);
  return own == army.end() ? 0 : own->troops;
}

CivFortress readFortress(const Value& record) {
  // Milliseconds become whole seconds with the fraction cut off: 1999 gives 1, and 0 stays 0,
  // which the struct uses for a time not told.
  const auto seconds = [&](const char* time) { return record[time].integer() / 1000; };
  // defArmy comes in two shapes: as text it must be non-empty to mean a garrison, in another form
  // its mere presence is enough.
  CivFortress fortress{
      .uid = record["uid"].text(),
      .status = static_cast<CivFortress::Status>(record["status"].integer()),
      .level = record["level"].integer(),
      .pointId = record["pointId"].integer(),
      .buildTime = seconds("buildTime"),
      .lastOutputTime = seconds("lastOutputTime"),
      .lastSettleTime = seconds("lastSettleTime"),
      .resourceNum = record["resourceNum"].integer(),
      .output = record["output"].integer(),
      .beRobNum = record["beRobNum"].integer(),
      .def = record["def"].integer(),
      .hasGarrison = record["defArmy"].isText() ? !record["defArmy"].text().empty() : record.has("defArmy"),
      .maxMarchSoldierCount = record["maxMarchSoldierCount"].integer(),
      .maxAidSoldierCount = record["maxAidSoldierCount"].integer()};
  for (const auto& army : record["army"].items())
    fortress.army.push_back({readGarrisonArmy(army), army["raceType"].integer()});
  return fortress;
}

std::map<std::int64_t, CivFortressLevel> readFortressLevels(const Value& rows) {
  std::map<std::int64_t, CivFortressLevel> levels;
  for (const auto& [id, row] : rows.entries()) {
    // The key is the level, not the row's id, so of two rows for one level the later one read
    // replaces the other.
    levels[row["level"].integer()] = {.wood = row["wood"].integer(),
                                      .iron = row["iron"].integer(),
                                      .integral = row["integral"].integer(),
                                      .time = row["time"].integer(),
                                      .storage_ceiling = row["storage_ceiling"].integer(),
                                      .plunder_number = row["plunder_number"].integer(),
                                      .value_f = row["value_f"].integer(),
                                      .soldier_max = row["soldier_max"].integer(),
                                      .garrison_quantity = row["garrison_quantity"].integer()};
  }
  return levels;
}

FortressOwner ownerOfTile(std::int64_t tile) {
  const Value city = host("WorldController").call("getCityInfoByIndex", tile);
  if (!city) return {};
  return {.name = city.getProperty("playerName").text(),
          .abbr = city.getProperty("leagueAsn").text(),
          .allianceId = city.getProperty("allianceId").text()};
}

}  // namespace kingdom
