/*
 * Works out how much prestige actions bring and how much they may bring. Base numbers come from
 * lists in text and are raised by the player's effects; readEarnings sets the count against the
 * raised cap, and the share and its text follow from these two.
 */
#include "game/civilization/prestige/prestigeActions.h"

#include <cmath>

#include "game/utility/numberTexts.h"
#include "screen/effects.h"
#include "screen/fields.h"

namespace kingdom {

namespace {

/// The number that stands beside a key in "key;number|key;number".
double numberOf(const std::string& list, std::int64_t key) {
  // Entries without exactly two parts are skipped and the first match wins. A key that is not
  // listed gives 0.
  for (const auto& entry : fields(list)) {
    if (entry.size() == 2 && wholeNumber(entry[0]) == key) return toNumber(entry[1]);
  }
  return 0;
}

std::int64_t raised(double base, int percentEffect, int moreEffect) {
  // The percentage applies to the base alone, and the flat amount is added after it: 200 with 10
  // per cent and 5 more is 225.
  return toInteger(base * (1 + playerEffect(percentEffect) / 100) + playerEffect(moreEffect));
}

std::int64_t actionCap(std::int64_t action, double base) {
  switch (action) {
    case PrestigeAction::KillMonsters: return raised(base, 2288, 2289);
    case PrestigeAction::KillSoldiers: return raised(base, 2286, 2287);
    case PrestigeAction::AttackAllianceBoss: return raised(base, 2290, 2291);
    default: return toInteger(base);
  }
}

}  // namespace

double actionBonus(std::int64_t action) {
  constexpr int allActions = 2270;
  constexpr int soldiers = 2271;
  constexpr int monsters = 2272;
  double bonus = playerEffect(allActions);
  if (action == PrestigeAction::KillMonsters) bonus += playerEffect(monsters);
  if (action == PrestigeAction::KillSoldiers) bonus += playerEffect(soldiers);
  return bonus;
}

std::string gainText(double base, double bonus) {
  const std::int64_t gain = toInteger(base * (1 + bonus / 100));
  // A negative gain brings its own sign, and 0 has none.
  return (gain > 0 ? "+" : "") + CC_CMDITOA(gain);
}

double ActionEarnings::share() const {
  // A cap of 0 or less would spoil the division and counts as a share of 0. More than the cap
  // still gives 100.
  return cap > 0 ? std::clamp(100.0 * static_cast<double>(count) / static_cast<double>(cap), 0.0, 100.0) : 0;
}

// Rounded up so that a small start is not shown as 0%: 50 of 300 is 16.67 and reads "17%".
std::string ActionEarnings::shareText() const { return std::to_string(toInteger(std::ceil(share()))) + "%"; }

ActionEarnings readEarnings(const Value& row, const std::string& counts, std::int64_t level) {
  const std::int64_t action = row["type"].integer();
  const auto condition = listOf(row["condition"].text());
  return {.count = toInteger(numberOf(counts, action)),
          .cap = actionCap(action, numberOf(row["limitValue"].text(), level)),
          .decay = condition.size() == 2 ? toNumber(condition[0]) : 0};
}

std::int64_t behaviorCap(double actionLimit) {
  constexpr int percent = 2276;
  constexpr int more = 2275;
  return raised(actionLimit, percent, more);
}

}  // namespace kingdom
