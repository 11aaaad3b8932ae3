#include "screen/kingdomOffice.h"

#include "screen/game.h"

namespace kingdom {

std::int64_t KingdomOffice::own() { return playerRecord().getProperty("officer").integer(); }

}  // namespace kingdom
