#pragma once

#include <functional>
#include <string>
#include <vector>

#include "game/utility/TableViewCircle.h"

namespace kingdom {

/// The pictures of armies in a ring that the player leafs through. `chosen` hears which one is in front, the first at
/// once.
Ref<TableViewCircle> makeArmyCarousel(const std::vector<std::string>& armyIds, std::function<void(int place)> chosen);

}  // namespace kingdom
