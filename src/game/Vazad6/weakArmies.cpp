/*
 * Moves soldiers between being free at home, waiting in the cure building and being weak on a
 * march, and works out the power lost by it. The two rules change the armies and the records they
 * are given, and sort the armies on the way, so a caller's order is not kept. The room in the
 * building is counted anew for each army, as the armies before it may have filled it.
 */
#include "game/Vazad6/weakArmies.h"

#include <algorithm>
#include <cmath>
#include <tuple>

namespace kingdom {

namespace {

std::int64_t roomIn(const WeakArmies& weak, std::int64_t capacity) {
  return std::max<std::int64_t>(capacity - countInBuilding(weak), 0);
}

/// The smallest first: it takes the room in the cure building.
void sortBySize(std::vector<Army>& armies) {
  std::ranges::sort(armies, {}, [](const Army& army) { return std::tuple(army.total(), army.id); });
}

std::int64_t powerOf(const Army& army, std::int64_t soldiers) {
  return toInteger(std::floor(static_cast<double>(soldiers) * army.power));
}

// Of 10 to weaken, with room for 6 and 8 at home, 6 go into the building and 2 die. With just 4 at
// home those 4 go in, 2 are noted as weak outside and nobody dies.
std::int64_t weaken(Army& army, std::int64_t count, WeakArmies& weak, std::int64_t room) {
  if (room == 0 || count <= 0) return 0;
  const std::int64_t weakened = std::min(count, room);
  const std::int64_t atHome = std::min(weakened, army.free);
  const std::int64_t dead = std::min(count - weakened, army.free - atHome);
  WeakArmy& record = weak.try_emplace(army.id, WeakArmy{.id = army.id}).first->second;
  record.setWeak(record.weakNum + atHome);
  record.weakNumOutside += weakened - atHome;
  army.free -= atHome + dead;
  return powerOf(army, atHome + dead);
}

}  // namespace

void WeakArmy::setWeak(std::int64_t count) {
  weakNum = std::max<std::int64_t>(count, 0);
  choose(prepareToCure);
}

void WeakArmy::choose(std::int64_t count) { prepareToCure = std::clamp<std::int64_t>(count, 0, weakNum); }

std::int64_t countInBuilding(const WeakArmies& weak) {
  std::int64_t sum = 0;
  for (const auto& [id, army] : weak) sum += army.weakNum + army.heal;
  return sum;
}

std::int64_t weaken(std::vector<Army>& armies, WeakArmies& weak, std::int64_t capacity, double perThousand) {
  sortBySize(armies);
  std::int64_t lost = 0;
  for (auto& army : armies) {
    const auto record = weak.find(army.id);
    // Those already noted as weak outside are left out, or each round would weaken them again.
    const std::int64_t strong = army.total() - (record == weak.end() ? 0 : record->second.weakNumOutside);
    const std::int64_t count = toInteger(std::ceil(static_cast<double>(strong) * perThousand / 1000));
    lost += weaken(army, count, weak, roomIn(weak, capacity));
  }
  return lost;
}

std::int64_t takeFromHome(std::vector<Army>& armies, WeakArmies& weak, std::int64_t capacity) {
  sortBySize(armies);
  std::int64_t lost = 0;
  for (auto& army : armies) {
    const auto found = weak.find(army.id);
    if (found == weak.end()) continue;
    WeakArmy& record = found->second;
    const std::int64_t taken = std::min(army.free, record.weakNumOutside);
    if (taken <= 0) continue;
    // Whoever finds no room is still taken: of 5 with room for 3, weakNum grows by 3, while the
    // outside count and the free soldiers both fall by 5.
    record.setWeak(record.weakNum + std::min(taken, roomIn(weak, capacity)));
    record.weakNumOutside -= taken;
    army.free -= taken;
    lost += powerOf(army, taken);
  }
  return lost;
}

bool Hunger::grow(std::int64_t now, std::int64_t interval) {
  seconds += now - lastTick;
  lastTick = now;
  if (seconds < interval) return false;
  // Only one interval is taken off: 130 seconds at an interval of 60 leave 70, so the next call is
  // due as well.
  seconds -= interval;
  return true;
}

}  // namespace kingdom
