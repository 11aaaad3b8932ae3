#pragma once

#include <cstdint>
#include <string>

#include "game/world/tiles.h"

/// What players do with their troops at a fortress. A tile is given by its index.
namespace kingdom {

/// Whether troops of the player stand there or are on their way.
bool hasTroopsAt(std::int64_t tile);
/// Opens the game's screen that sends troops: to hold the fortress, or to help its owner.
void sendGarrison(std::int64_t tile, Relation relation);
/// The same to plunder it. That ends the player's protection, so he is asked first.
void plunderFortress(std::int64_t tile);

}  // namespace kingdom
