#pragma once

#include <cstdint>
#include <string>

namespace kingdom {

/// The stage that claimed quests count for, with a chest at its end.
struct QuestStage {
  std::int64_t count = 0;   ///< of the player's quests, from the first stage on
  std::int64_t start = 0;   ///< the count at which this stage begins
  std::int64_t end = 0;     ///< and at which it is full
  std::int64_t reward = 0;  ///< id of what the chest holds
  bool isShown = false;

  bool isFull() const { return count >= end; }
  /// From 0 to 1.
  double part() const;
};

/// As the game has it now.
QuestStage currentStage();

}  // namespace kingdom
