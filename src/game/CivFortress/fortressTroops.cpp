/*
 * Finds out whether own marches concern a tile, and opens the deploy screen with the march type
 * that fits the aim.
 */
#include "game/CivFortress/fortressTroops.h"

#include "game/world/marches.h"

namespace kingdom {

namespace {
void deploy(std::int64_t tile, MarchMethodType aim) {
  host("WorldController").call("openMarchDeploy", tile, static_cast<int>(Deploy::Attack), 0, static_cast<int>(aim));
}
}  // namespace

bool hasTroopsAt(std::int64_t tile) { return !ownMarchTo(tile).empty() || !ownMarchAt(tile).empty(); }

void sendGarrison(std::int64_t tile, Relation relation) {
  deploy(tile, relation == Relation::Owner ? CIVILIZATION_DEF : CIVILIZATION_AID);
}

void plunderFortress(std::int64_t tile) {
  // The tile is copied into the callback, which may run after this function has returned.
  afterProtectWarning([tile] { deploy(tile, CIVILIZATION_ATTACK); });
}

}  // namespace kingdom
