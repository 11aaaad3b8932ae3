#pragma once

#include <cstdint>
#include <string>

#include "value/Value.h"

/// What a unit can do beside fighting, as the game tells it of its record. Troops have three abilities, and a fourth
/// one that grows with the stars of the building that trains them.
namespace kingdom {

inline constexpr int starAbility = 3;

struct UnitAbility {
  std::string icon;  ///< a picture; "" when the unit lacks the ability
  std::string title;
  std::string text;
};
UnitAbility unitAbility(const Value& unit, int index);

/// The stars of the highest building that trains a unit.
std::int64_t starsOf(const Value& unit);
/// The level of an ability with so many stars; 0 when it has none.
std::int64_t abilityLevel(const Value& unit, int index, std::int64_t stars);
/// What the next level needs; "" after the last.
std::string nextAbilityLevel(const Value& unit, int index, std::int64_t stars);
/// Soldiers of the new army have their fourth ability from the start, others once their building has all its stars.
bool isAbilityLocked(const Value& unit, int index);

}  // namespace kingdom
