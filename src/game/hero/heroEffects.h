#pragma once

#include <string>
#include <vector>

#include "game/hero/Hero.h"

/// What effects add up to. An effect is named by its id.
namespace kingdom {

/// What a hero's timed effects of one id give now.
double heroEffect(const std::string& heroId, const std::string& effect);

/// Effects that players know by one name, with what those give that a hero is under.
struct HeroEffectKind {
  std::string nameId;  ///< of the name's text; two kinds may read alike in the player's language
  std::string name;
  double sum = 0;
  EffectFormat format;
};
/// All kinds, in the game's order.
std::vector<HeroEffectKind> heroEffectKinds(const Hero& hero);

/// What the equipment that a hero wears and its suits give, whatever state the hero is in.
double heroEquipmentBonus(const std::string& heroId, const std::string& effect);
/// What the player has of some effects, buildings included.
double playerEffect(const std::vector<std::string>& effects);

/// What is left of a sum, free of the traces that fractions leave.
double without(double sum, double part);

}  // namespace kingdom
