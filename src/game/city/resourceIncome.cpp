/*
 * Works out what the city earns in an hour of each resource. incomeOf gathers the buildings of the
 * resource's type, describes each as a Producer with its output, boost and stationed heroes, and
 * hands them to hourlyIncome together with the base income and the player's effect. The table in
 * cityResources ties each resource to its building, effect and rules.
 */
#include "game/city/resourceIncome.h"

#include "game/city/buildings.h"
#include "game/hero/HeroManager.h"
#include "game/hero/heroEffects.h"
#include "game/utility/gameConst.h"
#include "game/utility/numberTexts.h"
#include "game/utility/utilityFunc.h"
#include "screen/effects.h"
#include "screen/game.h"

namespace kingdom {

namespace {

double stationedHeroes(const std::string& building, int effect) {
  double sum = 0;
  for (const auto& hero : HeroManager::getInstance().heroes()) {
    // Without the test for empty, a hero with no building would match a building that has no uuid.
    const bool isThere = hero->state == HeroState::Garrison && !building.empty() && hero->building == building;
    if (isThere) sum += heroEffect(hero->id, std::to_string(effect));
  }
  return sum;
}

}  // namespace

double hourlyIncome(double base, double effect, const std::vector<Producer>& producers) {
  // The effect raises the base and the extra share of a boosted producer, while heroes raise only
  // the plain output. Base 100, effect 10 and one boosted producer of 200 with heroes 5 give 11000
  // + 22000 + 21000, so 540.
  double hundredfold = base * (100 + effect);  // divided once, so that whole amounts stay whole
  for (const auto& producer : producers) {
    if (producer.isBoosted) hundredfold += producer.output * (100 + effect);
    hundredfold += producer.output * (100 + producer.heroes);
  }
  return hundredfold / 100;
}

const std::vector<CityResource>& cityResources() {
  using namespace WorldResourceType;
  static const std::vector<CityResource> resources{
      {Stone, FUN_BUILD_STONE, 51, "oriStonePreH", "building_base_k4"},
      {Iron, FUN_BUILD_IRON, 52, "oriIronPreH", "building_base_k3"},
      {Food, FUN_BUILD_FOOD, 53, "oriFoodPreH"},
      {Wood, FUN_BUILD_WOOD, 50, "oriWoodPreH"},
  };
  return resources;
}

std::int64_t missingCityLevel(const CityResource& resource) {
  // Looks at the first character: Food and Wood keep the default "", so no rule is read and
  // nothing is needed.
  const std::int64_t needed = *resource.lock ? toInteger(buildingRule(resource.lock)) : 0;
  // Gives the level itself, not the difference: 6 needed at level 4 gives 6.
  return cityLevel() < needed ? needed : 0;
}

double incomeOf(const CityResource& resource) {
  std::vector<Producer> producers;
  for (const auto& building : cityBuildings()) {
    if (building.type != resource.building) continue;
    // The first value is the hourly output; a building without values counts as 0.
    producers.push_back({.output = building.values.empty() ? 0 : toNumber(building.values.front()),
                         .isBoosted = building.boostEnd > getWorldTime(),
                         .heroes = stationedHeroes(building.uuid, resource.effect)});
  }
  const double effect = playerEffect(resource.effect);
  return hourlyIncome(buildingRule(resource.base), effect, producers);
}

}  // namespace kingdom
