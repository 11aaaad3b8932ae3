#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <string>
#include <vector>

namespace kingdom {

/// A science of the player's alliance, as the game has it.
struct AllianceScience {
  std::int64_t id = 0;
  std::string name;
  std::string icon;
  std::int64_t level = 0;
  std::int64_t maxLevel = 0;
  std::int64_t neededPoints = 0;  ///< that all sciences of the alliance must have together
  // What members have given for the next level
  std::int64_t stars = 0;
  std::int64_t starsReached = 0;
  double starProgress = 0;
  double neededProgress = 0;  ///< for each star
  // In seconds of world time
  double researchStart = 0;
  double researchEnd = 0;
  bool isRecommended = false;
  std::int64_t donations = 0;  ///< that the player may still choose from; the game fetches more when none is left

  bool isMastered() const { return level == maxLevel; }
  bool isResearched(double now) const { return !isMastered() && researchEnd > now; }
  /// Whether a leader may start the research.
  bool isFunded(double now) const {
    return !isMastered() && !isResearched(now) && starsReached == stars && starProgress >= neededProgress;
  }
};

/// What the game holds. One that it doesn't know has no name and no levels.
AllianceScience allianceScience(std::int64_t id);
std::int64_t alliancePoints();
/// A science of a locked floor opens as soon as the alliance has the points.
bool isStillLocked(const AllianceScience& science, bool isFloorLocked);

/// A level of the science tree.
struct ScienceFloor {
  std::int64_t number = 0;
  std::vector<std::int64_t> sciences;
  std::int64_t neededPoints = 0;
  bool isLocked = false;
  bool isOpen = true;  ///< folded out
};

/// All floors of the alliance, by their numbers.
std::vector<ScienceFloor> allianceScienceFloors();
/// Those that so many points open, and the one after them, locked and folded in.
std::vector<ScienceFloor> floorsInSight(std::vector<ScienceFloor> floors, std::int64_t points);

/// A row of the tree: the head of a floor, or a science on it.
struct ScienceRow {
  std::int64_t floor = 0;
  std::int64_t science = 0;  ///< 0 for the head
  std::string title;         ///< of the head
  bool isLocked = false;
  bool isOpen = false;
  std::function<void()> tapped;

  static constexpr double headHeight = 90;
  static constexpr double scienceHeight = 155;
  double height() const { return science == 0 ? headHeight : scienceHeight; }
};

/// How far a list of that height is scrolled down to begin with a science, given by its place on its floor from 1. It
/// stays at the top when the science is in view there, and ends with the last row.
double scrollToScience(const std::vector<ScienceRow>& rows, std::int64_t floor, std::int64_t place, double viewHeight,
                       double margin);

}  // namespace kingdom
