/*
 * Defines the three kinds of line that a list of rewards mixes, and the cell that can draw any of
 * them, so that bands, headings and rewards scroll together.
 */
#pragma once

#include <variant>

#include "engine/Label.h"
#include "engine/TableView.h"
#include "screen/Layout.h"
#include "screen/Reward.h"

namespace kingdom {

/// A line in the neutral land's lists of rewards.
struct MineBandLine {
  // Position in the owner's list of bands, by which a touched line is traced back to its band.
  std::size_t band = 0;
  std::string title;
  bool isOpen = false;  ///< its places are listed below
};
struct MineHeadingLine {
  std::string text;
};
using MineRewardLine = std::variant<MineBandLine, MineHeadingLine, Reward>;

class WorldMineRewardCell : public TableViewCell {
 public:
  void build();
  void refresh(const MineRewardLine& line);

 private:
  // One overload for each type in MineRewardLine; a type added there needs its own here, or the
  // visit won't compile.
  void show(const MineBandLine& band);
  void show(const MineHeadingLine& heading);
  void show(const Reward& reward);

  struct Ui : Layout {
    Ui() : Layout("WorldMineRewardCell_Lua.ccbi") {}
    OUTLET(Node, m_titleNode);
    OUTLET(Label, m_titleLabel, m_titleNode);
    OUTLET(Node, m_arrow, m_titleNode);
    OUTLET(Label, m_desLabel);
    OUTLET(Node, m_itemNode);
    OUTLET(Node, m_iconNode, m_itemNode);
    OUTLET(Label, m_nameLabel, m_itemNode);
    OUTLET(Label, m_numLabel, m_itemNode);
  } ui;
};

}  // namespace kingdom
