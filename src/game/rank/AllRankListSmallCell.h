#pragma once

#include <functional>

#include "engine/Label.h"
#include "screen/Layout.h"

namespace kingdom {

/// A row that leads to a ranking.
class AllRankListSmallCell : public Node {
 public:
  AllRankListSmallCell(const std::string& name, std::function<void()> open);

 private:
  struct Ui : Layout {
    Ui() : Layout("AllRankListSmallCell_Lua.ccbi") {}
    OUTLET(Label, m_nameLabel);
    OUTLET(Node, m_cellBG);
    OUTLET(Node, m_cellBG2);
  } ui;
};

}  // namespace kingdom
