#pragma once

#include "game/LiBao/Pack.h"

namespace kingdom {

/// What keeps a player from a pack that is for VIP levels. Other packs are for everybody.
enum class VipBar { None, Level, BoughtOut };
VipBar vipBar(const Pack& pack, std::int64_t level);
/// The player's own level.
std::int64_t vipLevel();

}  // namespace kingdom
