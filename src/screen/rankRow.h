#pragma once

#include <string>

#include "engine/Label.h"
#include "screen/Layout.h"
#include "screen/portrait.h"

/// What the rows of all rankings of players have in common.
namespace kingdom {

/// The nodes of a row that tell a place: medals and grounds for the first three, a number for the others, and the
/// ground and the frame of the head by which players find their own row. A layout may lack some; for a medal the number
/// stands in.
///
///     struct Ui : Layout {
///       Ui() : Layout("PlayerRankCell_Lua.ccbi") {}
///       RankMarks marks{*this};
///     } ui;
class RankMarks {
 public:
  explicit RankMarks(Layout& ui);

  /// Places count from 1. The own ground takes the place of the usual one, unless both are wanted.
  void show(std::int64_t place, bool isOwn = false, bool hasBothGrounds = false) const;
  /// Where the head is tapped, in every row.
  const Ref<Node>& getHeadFrame() const { return ownFrame; }

 private:
  struct Place {
    Place(Layout& ui, const std::string& number) : medal(ui, "m_numspr" + number), ground(ui, "m_sprBG" + number) {}
    Outlet<Node> medal;
    Outlet<Node> ground;
  };
  Place places[3];
  Outlet<Label> number;
  Outlet<Node> ownGround;
  Outlet<Node> ownFrame;
  Outlet<Node> otherFrame;
};

/// A head as rankings show it.
void showRankedHead(Node& place, Portrait head, double side = 60);

/// The name of somebody who may have hidden it.
std::string rankedName(const std::string& name, bool isHidden);

}  // namespace kingdom
