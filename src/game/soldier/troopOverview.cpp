/*
 * Holds the rules of the troop overview as functions of their arguments: how units are grouped,
 * how levels are written, and how many formations and wounded there is room for. They ask nothing
 * of the game, so the callers fetch the values first.
 */
#include "game/soldier/troopOverview.h"

#include <algorithm>
#include <map>

#include "screen/fields.h"
#include "value/Value.h"

namespace kingdom {

namespace {

constexpr int none = -1;

// The type is the id without its last two digits: 107302 has type 1073 and kind 3. Type 1074 joins
// kind 1 at home and is left out elsewhere, as are types outside 1070 to 1074.
int kindOf(std::int64_t id, TroopPlace place) {
  constexpr std::int64_t firstType = 1070;
  constexpr std::int64_t specialType = 1074;
  const std::int64_t type = id / 100;
  if (type == specialType) return place == TroopPlace::Home ? 1 : none;
  return type >= firstType && type < specialType ? static_cast<int>(type - firstType) : none;
}

// The map orders the groups by kind, and no group is empty. Within a group the ids descend as
// text, so "107010" stands before "107009"; this is the order of the numbers only while ids are
// equally long.
template <class Kind>
UnitGroups group(const std::vector<std::string>& ids, Kind kind) {
  std::map<int, std::vector<std::string>> kinds;
  for (const auto& id : ids) kinds[kind(wholeNumber(id))].push_back(id);
  kinds.erase(none);
  UnitGroups groups;
  for (auto& [number, members] : kinds) {
    std::ranges::sort(members, std::greater());
    groups.push_back(std::move(members));
  }
  return groups;
}

}  // namespace

UnitGroups groupTroops(const std::vector<std::string>& ids, TroopPlace place) {
  return group(ids, [place](std::int64_t id) { return kindOf(id, place); });
}

UnitGroups groupTraps(const std::vector<std::string>& ids) {
  return group(ids, [](std::int64_t id) { return static_cast<int>(id % 10); });
}

std::string levelNumeral(std::int64_t level) {
  constexpr const char* ones[] = {"", "I", "II", "III", "IV", "V", "VI", "VII", "VIII", "IX"};
  const auto held = static_cast<std::size_t>(std::clamp<std::int64_t>(level, 1, 30));
  return std::string(held / 10, 'X') + ones[held % 10];
}

// From city level 15 the player has 2 of his own. With 4 from SVIP that makes 6, which is cut to
// 5.
std::int64_t formationCount(std::int64_t cityLevel, double fromSvip) {
  constexpr std::int64_t lowestCity = 15;
  constexpr std::int64_t most = 5;
  const std::int64_t own = cityLevel >= lowestCity ? 2 : 0;
  return std::min(own + toInteger(std::clamp(fromSvip, 0.0, 5.0)), most);
}

// The percentage replaces the room rather than adding to it: 1000 at 120 gives 1200. At 0 or
// below, the plain room counts.
double roomFor(const HospitalRoom& hospital) {
  if (hospital.isWorldCup) return hospital.room + std::max(hospital.added, 0.0);
  return hospital.percent > 0 ? hospital.room * hospital.percent / 100 : hospital.room;
}

}  // namespace kingdom
