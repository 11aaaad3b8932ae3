/*
 * Translates between server replies, the records kept under "rankListInfo" in the shared data, and
 * plain structs. The take functions turn each listed entry into a host record and store the list;
 * players() and alliances() copy the records out again. Nothing is cached here, so a read gives
 * what the store holds at that moment, and the structs don't follow later changes.
 */
#include "game/rank/rankStore.h"

#include "game/utility/tables.h"
#include "host/Host.h"
#include "screen/game.h"

namespace kingdom {

namespace {

// Callers write through the Value returned here, so it has to refer to the shared object itself;
// with a copy, setNameHidden() and the take functions would change nothing that a later read sees.
Value store() { return sharedData().getProperty("rankListInfo"); }

PlayerRankInfo readPlayer(const Value& record) {
  const auto text = [&](const char* name) { return record.getProperty(name).text(); };
  const auto number = [&](const char* name) { return record.getProperty(name).integer(); };
  // hideKing is true for exactly 1; other numbers read as false.
  return {.head = {.pic = text("pic"), .uid = text("uid"), .picVer = number("picVer")},
          .name = text("name"),
          .abbr = text("abbr"),
          .alliancename = text("alliancename"),
          .serverId = text("serverId"),
          .power = number("power"),
          .armyKill = number("armyKill"),
          .level = number("level"),
          .star = number("star"),
          .armedPoint = number("armedPoint"),
          .armedLevel = number("armedLevel"),
          .flowerValue = number("flowerValue"),
          .hideKing = number("hideKing") == 1};
}

AllianceRankInfo readAlliance(const Value& record) {
  const auto text = [&](const char* name) { return record.getProperty(name).text(); };
  const auto number = [&](const char* name) { return record.getProperty(name).integer(); };
  return {.alliancename = text("alliancename"),
          .abbr = text("abbr"),
          .icon = text("icon"),
          .leader = text("leader"),
          .power = number("power"),
          .armyKill = number("armyKill")};
}

/// The game's own records of what the server lists.
template <class... Told>
Value makeRecords(const char* kind, const Value& list, const Told&... told) {
  // Keeps the order of the server's list, which is the order of the places on screen. What is
  // passed as `told` follows the entry as further arguments of "update": takePlayers() hands over
  // its refreshTime this way, the other callers nothing.
  Value records = Value::list();
  for (const auto& entry : list.items()) {
    const Value record = host(kind).call("create");
    record.call("update", luaToDict(entry), told...);
    records.add(record);
  }
  return records;
}

}  // namespace

namespace RankStore {

PlayerRanking players(RankState scope) {
  // Place and list are chosen by the same flag, so they belong together. A scope other than Local
  // reads the global pair.
  const bool isLocal = scope == RankState::Local;
  const Value kept = store();
  PlayerRanking ranking{.ownPlace = kept.getProperty(isLocal ? "playerRank" : "globalRank").integer()};
  const Value list = kept.getProperty(isLocal ? "playerRankList" : "globalRankList");
  for (const auto& record : list.items()) ranking.players.push_back(readPlayer(record));
  return ranking;
}

AllianceRanking alliances() {
  const Value kept = store();
  AllianceRanking ranking{.ownPlace = kept.getProperty("allianceRank").integer()};
  const Value list = kept.getProperty("allianceRankList");
  for (const auto& record : list.items()) ranking.alliances.push_back(readAlliance(record));
  return ranking;
}

bool isNameHidden() { return store().getProperty("isHideName").flag(); }
void setNameHidden(bool isHidden) { store().setProperty("isHideName", isHidden); }

void takePlayers(const Value& list, const Value& ownPlace, std::int64_t refreshTime) {
  const Value kept = store();
  // An empty ownPlace keeps the former place, while the list is replaced in any case. The clearing
  // comes before the new list is set, because afterwards it could take away what was just stored.
  if (ownPlace) kept.setProperty("playerRank", ownPlace.integer());
  kept.call("clearPlayerRankList");
  kept.setProperty("playerRankList", makeRecords("PlayerRankInfo", list, refreshTime));
}

void takePlayersOfAll(const Value& list, const Value& ownPlace) {
  const Value kept = store();
  if (ownPlace) {
    kept.setProperty("globalRank", ownPlace.integer());
    kept.call("clearGlobalRankList");
  }
  kept.setProperty("globalRankList", makeRecords("PlayerRankInfo", list));
}

void takeAlliances(const Value& list, const Value& ownPlace) {
  const Value kept = store();
  if (ownPlace) kept.setProperty("allianceRank", ownPlace.integer());
  kept.call("clearAllianceRankList");
  kept.setProperty("allianceRankList", makeRecords("AllianceRankInfo", list));
}

}  // namespace RankStore

}  // namespace kingdom
