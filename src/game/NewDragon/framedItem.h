#pragma once

#include "game/LiBao/LibaoCommonFunc.h"

namespace kingdom {

inline constexpr double framedItemSide = 110;

/// An item in a frame with its count, standing on its middle, as a dragon's gifts and finds are shown; with its name
/// below if wanted.
Ref<Node> createFramedItem(const ItemData& item, bool hasName = false);

}  // namespace kingdom
