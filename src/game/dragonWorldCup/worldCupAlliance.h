#pragma once

#include <string>

#include "engine/Label.h"
#include "value/Value.h"

namespace kingdom {

/// An alliance that takes part in the dragon world cup.
struct WorldCupAlliance {
  std::string allianceId;
  std::string name;
  std::string abbr;
  std::string kingdomName;
  std::string icon;     ///< the picture of its flag; "" for the usual one
  std::string country;  ///< whose flag stands beside it

  /// "Northmen(NOR)"
  std::string fullName() const;
};
WorldCupAlliance readWorldCupAlliance(const Value& told);

/// Where a screen shows an alliance.
struct WorldCupAlliancePlace {
  Label& name;
  Label& kingdom;
  Node& flag;
  Node& country;
  double flagScale = 1;
};
void showWorldCupAlliance(const WorldCupAlliance& alliance, const WorldCupAlliancePlace& place);

}  // namespace kingdom
