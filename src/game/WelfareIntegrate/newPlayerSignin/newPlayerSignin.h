#pragma once

#include <string>
#include <vector>

#include "screen/Reward.h"

/// The seven days on which a new player signs in. The game keeps them and claims their rewards.
namespace kingdom::newPlayerSignin {

inline constexpr int days = 7;
/// Posted by the game when a day's reward has come.
inline constexpr const char* news = "msg.new.player.rd";

/// How things stand now.
struct State {
  std::int64_t claimed = 0;  ///< days
  bool isClaimedToday = false;

  /// The day whose reward comes next; it is tomorrow's when today's has been claimed.
  std::int64_t nextDay() const { return claimed + 1; }
  /// Today, also once its reward has been claimed.
  std::int64_t today() const { return claimed + (isClaimedToday ? 0 : 1); }
  bool operator==(const State&) const = default;
};
State state();

/// Whether the game has rewards for the player at all.
bool hasRewards();
std::vector<Reward> rewardsOf(std::int64_t day);
void claim();
void showRules();

}  // namespace kingdom::newPlayerSignin
