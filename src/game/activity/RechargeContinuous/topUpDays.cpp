/*
 * Merges the configured goals with what the server tells of them, and works out from the result
 * which chests are due and how far the bar is filled. readTopUpDays() builds a calendar; the other
 * methods derive their answers from its days and chests at each call, so changing a status is
 * enough to update them.
 */
#include "game/activity/RechargeContinuous/topUpDays.h"

#include <algorithm>

#include "screen/fields.h"

namespace kingdom {

std::int64_t TopUpCalendar::takenDays() const {
  return std::ranges::count(days, static_cast<int>(TopUpGoal::Taken), &TopUpGoal::status);
}

int TopUpCalendar::statusOf(const TopUpGoal& chest) const {
  // Only a closed chest is raised to due; a status of due or taken from the server stands.
  return chest.status == TopUpGoal::Closed && takenDays() >= chest.num ? TopUpGoal::Due : chest.status;
}

// Example: chests at 3 and 7 days, 4 days taken. The first counts as 1, the second as (4 - 3) / (7
// - 3) = 0.25, so the bar is 1.25 / 2 = 0.625 full. This needs the chests in ascending order.
double TopUpCalendar::progress() const {
  const std::int64_t taken = takenDays();
  double parts = 0;
  std::int64_t former = 0;
  for (const TopUpGoal& chest : chests) {
    if (taken < chest.num) {
      parts += ratio(static_cast<double>(taken - former), static_cast<double>(chest.num - former));
      break;
    }
    ++parts;
    former = chest.num;
  }
  return ratio(parts, static_cast<double>(chests.size()));
}

// Searches the days first, so a day would win over a chest with the same id. The pointer is good
// until the lists change.
TopUpGoal* TopUpCalendar::find(const std::string& id) {
  for (auto* goals : {&days, &chests}) {
    const auto found = std::ranges::find(*goals, id, &TopUpGoal::id);
    if (found != goals->end()) return &*found;
  }
  return nullptr;
}

TopUpCalendar readTopUpDays(const Value& rows, const Value& told) {
  TopUpCalendar calendar;
  for (const auto& [id, row] : rows.entries()) {
    auto& goals = row["type"].text() == "1" ? calendar.days : calendar.chests;
    goals.push_back({.id = row["id"].text(),
                     .num = row["num"].integer(),
                     .threshold = row["gold_count"].integer(),
                     .rewardId = row["reward"].text()});
  }
  // progress() and the search for today below both rely on this order.
  std::ranges::stable_sort(calendar.days, {}, &TopUpGoal::num);
  std::ranges::stable_sort(calendar.chests, {}, &TopUpGoal::num);

  std::vector<std::string> listed;
  for (const auto& entry : told.items()) {
    TopUpGoal* goal = calendar.find(entry["productId"].text());
    if (!goal) continue;
    listed.push_back(goal->id);
    goal->gold = entry["goldCount"].integer();
    goal->status = static_cast<int>(entry["status"].integer());
    goal->isToday = entry["isToday"].integer() == 1;
  }
  // Stops at the first day that is marked as today or isn't listed. If days 1 and 2 are listed and
  // neither is today, day 3 becomes today; if day 2 is marked, it stays so. With an empty list it
  // is the first day.
  for (TopUpGoal& day : calendar.days) {
    if (!day.isToday && std::ranges::count(listed, day.id) > 0) continue;
    day.isToday = true;
    break;
  }
  return calendar;
}

}  // namespace kingdom
