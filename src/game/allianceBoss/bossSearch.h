#pragma once

#include <string>

namespace kingdom {

/// Shows the alliance's boss on the map; nothing when it has gone.
void goToSummonedBoss();
/// Lets the player choose a tile for a boss on the map. The game then fires "start_put_allianceBoss".
void searchPlaceForBoss(const std::string& bossId);

}  // namespace kingdom
