#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "game/soldier/armies.h"

/// What hunger does to soldiers: rules over their counts, which ask nothing of the game.
namespace kingdom {

/// Soldiers of one army whom hunger has weakened.
struct WeakArmy {
  std::string id;
  std::int64_t weakNum = 0;         ///< lie in the cure building and wait
  std::int64_t weakNumOutside = 0;  ///< on a march: as many are taken from those at home as soon as there are any
  std::int64_t heal = 0;            ///< in the cure
  std::int64_t finishTime = 0;      ///< of the cure, as the server says it
  std::int64_t prepareToCure = 0;   ///< of those who wait, whom the player has chosen for the next cure

  /// Never fewer than none, nor fewer than are chosen.
  void setWeak(std::int64_t count);
  void choose(std::int64_t count);
};

/// By the ids of their armies.
using WeakArmies = std::map<std::string, WeakArmy>;

/// Those who are in the cure building, waiting or in the cure.
std::int64_t countInBuilding(const WeakArmies& weak);

/// A round: so many of a thousand soldiers of each army weaken, the smallest army first. Those at home go to the cure
/// building, or die when it has no room for all; while it is full nobody weakens. Answers the power that is lost.
std::int64_t weaken(std::vector<Army>& armies, WeakArmies& weak, std::int64_t capacity, double perThousand);

/// Those who weakened on a march are taken from the soldiers at home. Answers the power that is lost.
std::int64_t takeFromHome(std::vector<Army>& armies, WeakArmies& weak, std::int64_t capacity);

/// How long the city has had no food, in seconds. While there is food the time stands still.
struct Hunger {
  std::int64_t seconds = 0;
  std::int64_t lastTick = 0;

  void pause(std::int64_t now) { lastTick = now; }
  /// Whether a round is due. What is left over counts for the next one.
  bool grow(std::int64_t now, std::int64_t interval);
};

}  // namespace kingdom
