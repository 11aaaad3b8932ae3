#pragma once

#include "game/LiBao/LibaoCommonFunc.h"

namespace kingdom {

struct ItemLine {
  Size size;
  double iconSide = 40;
  bool hasCount = false;  ///< at its end; otherwise the count stands behind the name
};
/// Shows items, resources and equipment below each other in the stead of what a place held, down from where it stands.
/// A finger that rests on an item inside the list brings a bubble about it.
void showItemLines(Node& place, const std::vector<ItemData>& items, const ItemLine& line);

}  // namespace kingdom
