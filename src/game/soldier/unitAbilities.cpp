/*
 * Puts questions about a unit's abilities to the game's record and turns the answers into strings,
 * numbers and flags. Questions whose answer is a list go through ask, which hands over an empty
 * one and reads it back. Callers pass the stars to abilityLevel and nextAbilityLevel, while
 * isAbilityLocked looks them up itself.
 */
#include "game/soldier/unitAbilities.h"

#include "CommonLib/externPlus.h"
#include "game/city/buildings.h"

namespace kingdom {

namespace {

/// The game writes what it answers into the list that it is given.
template <class... A>
Value ask(const Value& unit, const char* question, A... about) {
  const Value answer = Value::list();
  unit.call(question, about..., answer);
  return answer;
}

}  // namespace

UnitAbility unitAbility(const Value& unit, int index) {
  const std::string icon = unit.call("getAttrIcon", index).text();
  const Value texts = ask(unit, "getAttrDesc", index);
  const auto text = [&](int place) { return texts[place].text().empty() ? "" : getLang(texts[place]); };
  return {icon.empty() ? "" : icon + ".png", text(0), text(1)};
}

std::int64_t starsOf(const Value& unit) {
  const auto building = findBuilding(highestBuilding(unit.call("getBuildId").integer()));
  // A unit whose building isn't found has 0 stars, so abilityLevel answers 0 without asking the
  // record.
  return building ? building->stars : 0;
}

std::int64_t abilityLevel(const Value& unit, int index, std::int64_t stars) {
  return stars > 0 ? ask(unit, "getLvInfo", index, stars)[0].integer() : 0;
}

std::string nextAbilityLevel(const Value& unit, int index, std::int64_t stars) {
  return ask(unit, "getNextLvInfo", index, stars)[0].text();
}

bool isAbilityLocked(const Value& unit, int index) {
  constexpr int allStars = 5;
  return index == starAbility && !unit.call("isNewArms").flag() && starsOf(unit) < allStars;
}

}  // namespace kingdom
