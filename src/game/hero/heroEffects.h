#pragma once

#include <string>
#include <vector>

/// What effects add up to. An effect is named by its id.
namespace kingdom {

/// What a hero's timed effects of one id give now.
double heroEffect(const std::string& heroId, const std::string& effect);
/// What the equipment that a hero wears and its suits give, whatever state the hero is in.
double equipmentBonus(const std::string& heroId, const std::string& effect);
/// What the player has of some effects, buildings included.
double playerEffect(const std::vector<std::string>& effects);

/// A line about what heroes in a building give.
struct GarrisonEffect {
  std::string name;  ///< id of its text
  std::string effects;
  std::string sign;     ///< "1" goes up, "2" goes down
  std::string percent;  ///< "1" for per cent
};
struct GarrisonEffects {
  std::string title;    ///< id of the text above them
  std::string special;  ///< effects that are marked
  std::vector<GarrisonEffect> lines;
};
/// Without lines for a building that takes no heroes.
GarrisonEffects garrisonEffects(const std::string& buildingType);

}  // namespace kingdom
