#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "value/Value.h"

/// The buildings of the player's city. A building has a key, 419000001; its type is the thousands of that, 419000.
namespace kingdom {

enum class BuildingState { Idle = 0, Created = 3, Upgraded = 4 };

/// A building as the game knew it when it was asked.
struct Building {
  std::int64_t key = 0;
  std::int64_t type = 0;
  std::string uuid;
  std::string name;  ///< in the player's language
  std::int64_t level = 0;
  std::int64_t stars = 0;
  double starRate = 0;  ///< per cent of the way to the next star
  BuildingState state = BuildingState::Idle;
  std::int64_t boostEnd = 0;        ///< of a production boost, in seconds of the world's time
  std::vector<std::string> values;  ///< what it gives at its level; the meaning depends on the type

  /// Whatever else the game tells of it: field("wood_need").
  std::string field(std::string_view name) const { return record.getProperty(name).text(); }

  Value record;
};

std::optional<Building> findBuilding(std::int64_t key);
std::optional<Building> findBuildingByUuid(const std::string& uuid);
std::vector<Building> cityBuildings();

/// The key of the player's highest building of a type; 0 when there is none.
std::int64_t highestBuilding(std::int64_t type);
bool hasBuilding(std::int64_t type, std::int64_t level);

/// Whether buildings gain stars at all, and whether those of a type do.
bool areStarsOpen();
bool canGainStars(std::int64_t type);
std::int64_t countBuildings(std::int64_t type, std::int64_t stars);
/// The key of the building to go to for that many stars; 0 when there is none.
std::int64_t buildingForStars(std::int64_t type, std::int64_t stars);

/// A number that the game's rules of buildings set: buildingRule("building_base_k8").
double buildingRule(std::string_view name);

/// What a star step really costs of a resource after all effects.
double starStepCost(const Building& building, int resType, double amount);

/// How the player pays for a star step: all at once in gold, or on a build queue, where gold only fills what is
/// missing.
enum class StarStep { Instant, Queued };
/// False when the game refuses.
bool startStarStep(std::int64_t key, StarStep step, std::int64_t gold);

}  // namespace kingdom
