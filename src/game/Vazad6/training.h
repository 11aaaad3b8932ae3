#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "game/city/buildings.h"
#include "game/soldier/armies.h"
#include "screen/resourceBill.h"

/// The training of soldiers in a building of the new army.
namespace kingdom::Vazad6Manager {

/// What it takes to train some soldiers of an army, and what the player lacks for it at one moment.
struct TrainingOffer {
  std::int64_t count = 0;
  std::vector<ResourceAmount> cost;  ///< wood, stone, iron and food, in whole numbers
  ResourceBill lacks;                ///< of it on a lucky day, when less is taken. No gold replaces fine iron.
  std::int64_t items = 0;            ///< of fine iron
  bool lacksItems = false;
  double seconds = 0;
  std::int64_t gold = 0;  ///< for having them at once
};
TrainingOffer offerTraining(const Building& building, const Army& army, std::int64_t count);

/// What has to be there before an army can be trained.
struct TrainingNeed {
  enum Kind { Level, Research };
  Kind kind = Level;
  std::int64_t current = 0;
  std::int64_t needed = 0;
  std::string research;  ///< its name

  bool isMet() const { return current >= needed; }
  bool operator==(const TrainingNeed&) const = default;
};
/// The level of the building, and the research if an army takes any.
std::vector<TrainingNeed> trainingNeeds(const Building& building, const Army& army);
bool isTrainable(const Building& building, const Army& army);

/// The armies of a building as the player leafs through them: those that can be trained first, then by the level that
/// they take.
std::vector<std::string> trainedArmies(const Building& building);

/// The kind of queue that a building trains on; -1 for one that has none.
std::int64_t trainingQueueType(const Building& building);
/// The new army is trained one troop at a time.
bool isTrainingRunning();

}  // namespace kingdom::Vazad6Manager
