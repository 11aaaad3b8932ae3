#pragma once

#include "engine/Label.h"
#include "screen/Layout.h"

namespace kingdom {

/// A rank in a list of titles, below which they fold out.
struct KnightRankUi : Layout {
  KnightRankUi() : Layout("KnightBigCell_lua.ccbi") {}
  OUTLET(Label, m_titleLabel);
  OUTLET(Node, m_jiantouSpr);
  OUTLET(Node, m_listNode);
  OUTLET(Node, m_myTouchNode);
};

}  // namespace kingdom
