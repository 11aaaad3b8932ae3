#pragma once

#include "engine/Node.h"

namespace kingdom {

/// As large as its layout makes the cell of a list: make<Goods>(place, cellSize<GoodsCell>())
template <class CellT>
Size cellSize() {
  const auto cell = make<CellT>();
  if constexpr (requires { cell->build(); }) cell->build();
  return cell->getContentSize();
}

}  // namespace kingdom
