#pragma once

#include <string>

#include "engine/Node.h"

namespace kingdom {

/// An army's head with its stars, in the stead of what the place showed. An army that the game does not know leaves it
/// empty.
void showSoldier(Node& place, const std::string& armyId, double side);
/// The army's rank as a Roman numeral.
void showSoldierRank(Node& place, const std::string& armyId);

}  // namespace kingdom
