#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "screen/Reward.h"

/// The days on which the player tops up enough, and the chests that so many of them open.
namespace kingdom {

/// A day of the event, or a chest.
struct TopUpGoal {
  enum Status { Closed = 0, Due = 1, Taken = 2 };

  std::string id;
  std::int64_t num = 0;        ///< of the day, or of the days that the chest needs
  std::int64_t threshold = 0;  ///< of the day
  std::string rewardId;

  // What the server tells
  std::int64_t gold = 0;  ///< that was topped up on that day
  int status = Closed;
  bool isToday = false;
};

struct TopUpCalendar {
  std::vector<TopUpGoal> days;
  std::vector<TopUpGoal> chests;  ///< the layout has room for three

  /// On which the player has taken the reward.
  std::int64_t takenDays() const;
  /// Whether a chest can be opened, as far as this side knows.
  int statusOf(const TopUpGoal& chest) const;
  /// How much of the bar is filled: each chest ends an equal part of it.
  double progress() const;
  TopUpGoal* find(const std::string& id);
};

/// From the configured rows and the server's list. The day after the last that the server lists is today's.
TopUpCalendar readTopUpDays(const Value& rows, const Value& told);

}  // namespace kingdom
