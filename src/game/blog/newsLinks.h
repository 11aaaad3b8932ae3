#pragma once

#include <string>

namespace kingdom {

/// Where a link in the news leads (HyperType).
enum HyperType {
  HyperTypeActivity = 1,
  HyperTypeBuilding = 2,
  HyperTypeWorldCoord = 3,
  HyperTypeBag = 4,    ///< the store
  HyperTypeLiBao = 5,  ///< gift packs
  HyperTypeYueKa = 6,  ///< month cards
  HyperTypeWeb = 7,
};

/// Follows a link: "2;400000;hyperJump" is a kind and what it needs; an address of the web may stand alone. One that
/// leads nowhere is ignored.
void followNewsLink(const std::string& link);

}  // namespace kingdom
