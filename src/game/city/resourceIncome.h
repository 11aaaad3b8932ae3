#pragma once

#include <cstdint>
#include <string>
#include <vector>

/// What the city brings in of its resources.
namespace kingdom {

/// A building that makes a resource.
struct Producer {
  double output = 0;  ///< an hour
  bool isBoosted = false;
  double heroes = 0;  ///< per cent that those stationed there add
};
/// An hour's income. The effect is in per cent.
double hourlyIncome(double base, double effect, const std::vector<Producer>& producers);

/// What one of the city's four resources comes from.
struct CityResource {
  int type = 0;  ///< of WorldResourceType
  int building = 0;
  int effect = 0;
  const char* base = "";  ///< the rule of buildings with the income that needs none
  const char* lock = "";  ///< the rule with the city level that it takes; "" when it takes none
};
/// From the bottom of a list.
const std::vector<CityResource>& cityResources();

/// The level that the main city still has to reach, or 0.
std::int64_t missingCityLevel(const CityResource& resource);
double incomeOf(const CityResource& resource);

}  // namespace kingdom
