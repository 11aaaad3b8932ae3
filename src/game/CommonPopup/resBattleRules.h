#pragma once

#include <cstdint>
#include <optional>

namespace kingdom {

/// How the resource battle stands: its special fields come to the map in rounds. All times are in seconds.
struct ResBattle {
  std::int64_t start = 0;
  std::int64_t end = 0;
  std::int64_t round = 0;
  std::int64_t lastRound = 0;
  std::int64_t roundEnd = 0;  ///< of `round`, which the game may not have moved on yet
  std::int64_t roundLength = 0;

  bool isRunning(std::int64_t now) const { return now >= start && now < end; }
};

/// What the player waits for.
struct ResBattleWait {
  enum Until { Start, NextRound, End, Over };

  Until until;
  std::int64_t left = 0;

  friend bool operator==(const ResBattleWait&, const ResBattleWait&) = default;
};
/// Nothing when it cannot be told, since the rounds have no length.
std::optional<ResBattleWait> resBattleWait(const ResBattle& battle, std::int64_t now);

}  // namespace kingdom
