#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "game/soldier/armies.h"

namespace kingdom {

/// The buildings of the new army: one trains it, one takes its weak soldiers in, one strengthens it.
inline constexpr std::int64_t FUN_BUILD_NEWARMY = 439000;
inline constexpr std::int64_t FUN_BUILD_NEWARMY_CURE = 440000;
inline constexpr std::int64_t FUN_BUILD_NEWARMY_IMPROVE = 441000;

/// The new army: soldiers of kinds of their own, trained in a building that has to be unlocked. They weaken while the
/// city has no food (weakSoldiers.h) and are strengthened skill by skill (strengthening.h).
namespace Vazad6Manager {

/// The item that each of them takes, to train and to cure.
inline constexpr const char* fineIronItem = "211508";

/// "p6_arms", "p6_weak" and others; all are off without the one for the whole new army. The game is asked each time,
/// since they may change in play.
bool isFunOpenByKey(const std::string& key);

bool isNewArmy(const std::string& armyId);
std::vector<Army> getNewArmysInfo();
/// The food that they eat.
std::int64_t getNewArmsTotalUpkeep();

/// Whether the player has the building that trains them, and may use it.
bool isNewArmyBuildUnlock();
/// Whether a building has all its stars and has to be unlocked to grow on.
bool isNeedUnlock(const std::string& buildingUuid);
/// The level of the building that trains them; 0 when there is none.
std::int64_t getNewArmyFactoryLv();

// Training. A building is given by its key or its uuid.

/// The most soldiers that can be trained at a time.
std::int64_t getTrainMax(std::int64_t building, const Army& army);
/// As many of them as the player has fine iron for.
std::int64_t getDefaultTrainNum(std::int64_t building, const Army& army);
/// How many items of fine iron so many soldiers take.
std::int64_t getTrainItem(const Army& army, std::int64_t count);
/// Seconds, with their fraction.
double getTrainTime(const Army& army, std::int64_t count, const std::string& buildingUuid);
/// The part of the resources that the player saves: 0.15 for 15 per cent.
double getTrainResEffect(const std::string& buildingUuid);

/// What has to be researched before an army can be trained, and how far.
struct Science {
  std::int64_t id = 0;
  std::int64_t level = 0;
};
/// Nothing when an army needs none.
std::optional<Science> getTrainScienceInfo(const Army& army);

/// How many soldiers are being trained.
void syncArmyTrain(const std::string& armyId, std::int64_t count);

}  // namespace Vazad6Manager

}  // namespace kingdom
