#pragma once

#include "value/Value.h"

namespace kingdom {

/// What a store has delivered comes as the server's record of the item, with how many the player has now. A hint names
/// it; what the game does not know is passed over.
void bookGoods(const Value& item, std::int64_t bought);

}  // namespace kingdom
