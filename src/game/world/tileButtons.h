#pragma once

#include <cstdint>

#include "game/world/TilePopup.h"
#include "game/world/tiles.h"

/// Buttons of places on the world map that players fight for. A tile is given by its index.
namespace kingdom {

/// Calls the player's own troops home.
TileButton goHomeButton(std::int64_t tile);
/// Sends troops to hold a building of that kind (WorldCityType) together with others. It has more names than one.
TileButton stationButton(std::int64_t tile, int kind, const char* text = "115333", TileIcon icon = TileIcon::Station);

// These end the player's protection, so he is asked first.
TileButton scoutButton(std::int64_t tile);
TileButton attackButton(std::int64_t tile);
/// Calls the alliance to a common attack, if there is still something to attack. The popup stays until the player has
/// settled that.
TileButton rallyButton(TilePopup& popup, bool (*isThere)(const WorldTile& tile));

/// Whether the player's city has the watchtower that scouts are sent from.
bool canScout();

}  // namespace kingdom
