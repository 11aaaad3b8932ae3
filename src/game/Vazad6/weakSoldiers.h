#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "game/Vazad6/weakArmies.h"

/// Soldiers of the new army weaken while the city has no food, and are cured in a building with room for so many. The
/// server counts them; between its messages the client does.
namespace kingdom::Vazad6Manager {

/// The armies of which soldiers wait for a cure, by their ids.
std::vector<WeakArmy> getWeakListData();
/// Those of one army, also when nobody of it waits.
WeakArmy getWeakArmy(const std::string& armyId);
/// The player chooses soldiers of an army for the next cure: as many, or as many as wait. Answers how many they are.
std::int64_t chooseForCure(const std::string& armyId, std::int64_t count);
/// Chooses all who wait, or nobody.
std::int64_t chooseAllForCure(bool all);

/// Those who wait or are in the cure, and for how many there is room.
std::int64_t countInCureBuilding();
std::int64_t getCureCapacity();
/// Those who are in the cure.
std::int64_t getTotalCure();

/// What the cure of some soldiers of one army takes, in whole numbers.
struct CureCost {
  std::int64_t wood = 0;
  std::int64_t stone = 0;
  std::int64_t iron = 0;
  std::int64_t food = 0;
  std::int64_t items = 0;  ///< of fine iron
  std::int64_t seconds = 0;
};
CureCost getCureCost(const std::string& armyId, std::int64_t count);

/// The line about weak soldiers among all troops; "" while nobody can weaken.
std::string getArmyWeakMsg();

// What the server's answers change

/// A cure has begun: "107408;20|107409;5" are in it.
void syncWeakArmyByCure(const std::string& cured);
/// Those in a cure that has ended are back home, as many as the server says.
void weakCureComplete(const Value& params);

// The steps of log-in and log-out
void readWeakness(const Value& login);
void forgetWeakness();

}  // namespace kingdom::Vazad6Manager
