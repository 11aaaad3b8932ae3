#pragma once

#include "game/LiBao/Pack.h"

namespace kingdom {

/// What keeps a player from a pack that is for VIP levels. Other packs are for everybody.
enum class VipBar { None, Level, BoughtOut };
VipBar vipBar(const Pack& pack, std::int64_t level);
/// Whether the player has such a pack as often as he may.
bool isBoughtOut(const Pack& pack);
/// The player's own level.
std::int64_t vipLevel();

/// What the tab of such a pack says.
std::string vipTitle(const Pack& pack);
/// Packs for low levels come first: by their lowest level, and those for a range among each other by its end.
void sortByVip(Packs& packs);

}  // namespace kingdom
