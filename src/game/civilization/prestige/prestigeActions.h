#pragma once

#include <string>

#include "value/Value.h"

/// What the player's actions bring in prestige.
namespace kingdom {

/// Kinds of actions that the player's effects make worth more.
namespace PrestigeAction {
inline constexpr std::int64_t KillMonsters = 1;
inline constexpr std::int64_t KillSoldiers = 3;
inline constexpr std::int64_t AttackAllianceBoss = 22;
}  // namespace PrestigeAction

/// By how many per cent the player's effects raise the prestige for an action.
double actionBonus(std::int64_t action);
/// With that bonus, and a sign: "+1,250".
std::string gainText(double base, double bonus);

/// How much of what an action may bring in this period it has brought.
struct ActionEarnings {
  std::int64_t count = 0;
  std::int64_t cap = 0;
  double decay = 0;  ///< the share in per cent from which on it brings less

  double share() const;  ///< from 0 to 100
  /// Taken up to the next whole number: "17%".
  std::string shareText() const;
};
/// `limits` and `counts` are lists of "2;200|3;300", by level and by action.
ActionEarnings readEarnings(const Value& row, const std::string& counts, std::int64_t level);

/// What all actions together may bring at a level of prestige, from its own number.
std::int64_t behaviorCap(double actionLimit);

}  // namespace kingdom
