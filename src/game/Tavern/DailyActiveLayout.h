#pragma once

#include "engine/Label.h"
#include "screen/Layout.h"

namespace kingdom {

/// The page of the day's activity, whose parts share one layout.
struct DailyActiveLayout : Layout {
  DailyActiveLayout() : Layout("DailyactiveView_lua.ccbi", {.groups = {502, 101}}) {}
  OUTLET(Label, m_titleTTF0);
  OUTLET(Label, m_titleTTF1);
  OUTLET(Label, m_numTTF0);
  OUTLET(Label, m_numTTF1);
  OUTLET(Node, m_listNode);
  OUTLET(Node, m_guide1Node);
  OUTLET(Node, m_subNode);
  OUTLET(Node, m_particleNode);

  // The bar with its chests
  OUTLET(Node, m_scrollNode);
  OUTLET(Node, m_handNode);
  OUTLET(Node, m_progress);
  OUTLET(Node, m_headNode);
};

}  // namespace kingdom
