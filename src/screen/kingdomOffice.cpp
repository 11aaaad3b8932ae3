/*
 * Takes its answers from the `officer` number, asked of the player's record at each call and kept
 * nowhere.
 */
#include "screen/kingdomOffice.h"

#include "game/utility/gameConst.h"
#include "screen/game.h"

namespace kingdom {

std::int64_t KingdomOffice::own() { return playerRecord().getProperty("officer").integer(); }

bool KingdomOffice::isKing() { return own() == OFFICER_KING; }

bool KingdomOffice::hasAny() { return own() >= OFFICER_KING && own() <= OFFICER_LAST; }

}  // namespace kingdom
