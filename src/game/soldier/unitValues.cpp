/*
 * Reads eight values of a unit from its record, except for the load, which the ArmyController
 * works out.
 */
#include "game/soldier/unitValues.h"

#include <algorithm>
#include <cmath>

#include "host/Host.h"

namespace kingdom {

std::array<UnitValue, 8> unitValues(const Value& unit) {
  const auto number = [&](const char* name) { return unit.getProperty(name).number(); };
  const Value load = host("ArmyController").call("getInstance").call("getLoad", unit);
  // The range is given in tenths and at least 1: 60 becomes 6, while 5 becomes 1.
  return {{{"105034", number("power"), 1},
           {"103600", number("attack")},
           {"103601", number("defence")},
           {"103605", number("health")},
           {"103602", number("speed")},
           {"103604", std::floor(load.number())},
           {"103603", std::max(number("range") / 10, 1.0)},
           {"103606", number("upkeep"), 2}}};
}

}  // namespace kingdom
