/*
 * Answers what the game asks about the new army: whether it is open or unlocked, what it eats, and
 * how many soldiers can be trained, how fast and for what. Nothing is cached here; each answer is
 * worked out from the current buildings, armies, items and effects. The host reaches part of it
 * through functions and questions registered by static objects. At login the rules for
 * strengthening and weakness are read, and purge forgets the weakness again.
 */
#include "game/Vazad6/Vazad6Manager.h"

#include <algorithm>
#include <cmath>

#include "CommonLib/HostQuestion.h"
#include "CommonLib/externPlus.h"
#include "game/Vazad6/strengthening.h"
#include "game/Vazad6/weakSoldiers.h"
#include "game/city/buildings.h"
#include "game/utility/gameConst.h"
#include "screen/effects.h"
#include "screen/fields.h"
#include "screen/items.h"

namespace kingdom::Vazad6Manager {

namespace {

constexpr std::int64_t FUN_BUILD_BARRACK = 410000;

/// Numbers of the game's effects, whose values are per cent. Those of the new army's kinds are the first of four.
constexpr int lessUpkeep = 64;
constexpr int lessUpkeepOfNewArmy = 2024;
constexpr int fasterTraining = 66;
constexpr int fasterTrainingInKingdom = 301;
constexpr int fasterTrainingOfNewArmy = 2037;
constexpr int fasterTrainingByKind = 2020;
constexpr int largerTrainingByKind = 2016;
constexpr int cheaperTraining = 167;

/// There are eight kinds, two of which share an effect.
double effectByKind(int first, const Army& army) {
  const auto kind = static_cast<int>(army.record.getProperty("armType").integer());
  // Integer division pairs the kinds: with first = 2020, kinds 1 and 2 read effect 2020, kinds 7
  // and 8 read 2023. Any other kind has no effect.
  return kind >= 1 && kind <= 8 ? playerEffect(first + (kind - 1) / 2) : 0;
}

double valueOf(const Building& building, const char* field) { return toNumber(building.field(field)); }

/// What all buildings of the city add to the speed of training, in per cent.
double trainingSpeedOfCity() {
  double sum = 0;
  for (const auto& building : cityBuildings()) {
    // Which field holds the speed depends on the type of building, so a new type needs its own
    // line.
    if (building.type == FUN_BUILD_BARRACK) sum += valueOf(building, "para2");
    if (building.type == FUN_BUILD_NEWARMY) sum += valueOf(building, "para3");
  }
  return sum;
}

const HostFunction init{"Vazad6Manager.initConfig", [](const Value& login) {
                          const Value config = login["dataConfig"];
                          // The rules for strengthening are optional in the login data; without
                          // them this step is skipped.
                          if (config.has("p6_arms")) readStrengtheningRules(config["p6_arms"]);
                          readWeakness(login);
                        }};
const HostFunction purge{"Vazad6Manager.purge", forgetWeakness};

// Answers go back as text, numbers and truth values alike.
const HostQuestion questions[] = {
    {"Vazad6IsFunOpenByKey", "funOn",
     [](const Value& data) { return isFunOpenByKey(data["funKey"].text()) ? "true" : "false"; }},
    {"isGloryNeedUnlock", "isNeedUnlock",
     [](const Value& data) { return isNeedUnlock(data["uuid"].text()) ? "true" : "false"; }},
    {"Vazad6GetNewArmsTotalUpkeep", "totalUpkeep",
     [](const Value&) { return std::to_string(getNewArmsTotalUpkeep()); }},
    {"Vazad6GetTotalCure", "totalCure", [](const Value&) { return std::to_string(getTotalCure()); }},
    {"Vazad6GetWeakArmyMsg", "weakMsg", [](const Value&) { return getArmyWeakMsg(); }},
};

}  // namespace

bool isFunOpenByKey(const std::string& key) {
  auto& game = host("CCCommonUtilsForLua");
  // The switch p6_all rules over all others: while it is off, no single key counts as open.
  return game.call("isFunOpenByKey", "p6_all").flag() && game.call("isFunOpenByKey", key).flag();
}

bool isNewArmy(const std::string& armyId) {
  return toNumber(CCCommonUtilsForLua::getPropById(armyId, "new_arms")) == 1;
}

std::vector<Army> getNewArmysInfo() {
  auto found = armies();
  std::erase_if(found, [](const Army& army) { return !isNewArmy(army.id); });
  return found;
}

std::int64_t getNewArmsTotalUpkeep() {
  double food = 0;
  for (const auto& army : getNewArmysInfo()) food += army.number("upkeep") * static_cast<double>(army.total());
  // Rounded up once, after the sum over all armies: 250 food with effects of 10 and 15 is 187.5,
  // which makes 188. The lower bound keeps upkeep from turning negative when the effects exceed
  // 100.
  return toInteger(
      std::ceil(food * std::max(0.0, 1 - (playerEffect(lessUpkeep) + playerEffect(lessUpkeepOfNewArmy)) / 100)));
}

bool isNewArmyBuildUnlock() {
  const auto building = findBuilding(highestBuilding(FUN_BUILD_NEWARMY));
  if (!building) return false;
  // A building without any condition counts as unlocked, whatever its flag says.
  const bool needsNone = building->field("gloryUnlockType").empty() && building->field("gloryUnlockValue").empty();
  return needsNone || building->record.getProperty("gloryUnlock").flag();
}

bool isNeedUnlock(const std::string& buildingUuid) {
  constexpr int allStars = 5;
  const auto building = findBuildingByUuid(buildingUuid);
  // Before the fifth star there is nothing to unlock yet, and an unknown building needs nothing
  // either.
  if (!building || building->stars != allStars) return false;
  if (building->field("gloryUnlockType").empty() || building->field("gloryUnlockValue").empty()) return false;
  return !building->record.getProperty("gloryUnlock").flag();
}

std::int64_t getNewArmyFactoryLv() {
  const auto building = findBuilding(highestBuilding(FUN_BUILD_NEWARMY));
  return building ? building->level : 0;
}

std::int64_t getTrainMax(std::int64_t building, const Army& army) {
  const auto place = findBuilding(building);
  const double bonus = isNewArmy(army.id) ? effectByKind(largerTrainingByKind, army) : 0;
  // The effect is added as a number of soldiers, not as a per cent. It counts even when the
  // building is not found.
  return toInteger((place ? valueOf(*place, "para2") : 0) + bonus);
}

std::int64_t getDefaultTrainNum(std::int64_t building, const Army& army) {
  const std::int64_t most = getTrainMax(building, army);
  // The iron is the need of a hundred soldiers. With 7 items and a need of 30, 700 / 30 gives 23
  // soldiers. An army that takes none has no such limit, which also avoids a division by zero.
  return army.fineIron > 0 ? std::min(itemCount(fineIronItem) * 100 / army.fineIron, most) : most;
}

// Adding 99 rounds up, to match the rounding down above: at a need of 30, 23 soldiers cost 7 items
// and 24 cost 8.
std::int64_t getTrainItem(const Army& army, std::int64_t count) { return (army.fineIron * count + 99) / 100; }

double getTrainTime(const Army& army, std::int64_t count, const std::string& buildingUuid) {
  const double ofNewArmy =
      isNewArmy(army.id) ? effectByKind(fasterTrainingByKind, army) + playerEffect(fasterTrainingOfNewArmy) : 0;
  const double effects = playerEffect(fasterTraining, buildingUuid) + playerEffect(fasterTrainingInKingdom) + ofNewArmy;
  // Per cents add up within the city and within the effects, but the two sums divide one after the
  // other: a base time of 1000 with 25 and 60 becomes 1000 / 1.25 / 1.6 = 500.
  return static_cast<double>(count) * army.time / (1 + trainingSpeedOfCity() / 100) / (1 + effects / 100);
}

// Turns per cent into a share: 15 becomes 0.15.
double getTrainResEffect(const std::string& buildingUuid) { return playerEffect(cheaperTraining, buildingUuid) / 100; }

std::optional<Science> getTrainScienceInfo(const Army& army) {
  const auto needed = fields(army.record.getProperty("science").text());
  // Just the first entry is used, and it needs two parts. An empty or shorter one means that no
  // science is required.
  if (needed.empty() || needed[0].size() < 2) return std::nullopt;
  return Science{wholeNumber(needed[0][0]), wholeNumber(needed[0][1])};
}

void syncArmyTrain(const std::string& armyId, std::int64_t count) {
  // The count replaces the old one instead of adding to it; an unknown army is passed over.
  if (const auto army = findArmy(armyId)) army->record.setProperty("train", count);
}

}  // namespace kingdom::Vazad6Manager
