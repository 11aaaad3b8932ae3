#pragma once

#include <string>
#include <vector>

/// What effects add up to. An effect is named by its id.
namespace kingdom {

/// What a hero's timed effects of one id give now.
double heroEffect(const std::string& heroId, const std::string& effect);
/// What the equipment that a hero wears and its suits give, whatever state the hero is in.
double heroEquipmentBonus(const std::string& heroId, const std::string& effect);
/// What the player has of some effects, buildings included.
double playerEffect(const std::vector<std::string>& effects);

}  // namespace kingdom
