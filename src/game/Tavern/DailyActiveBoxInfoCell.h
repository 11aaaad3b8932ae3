#pragma once

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "game/Tavern/dailyActive.h"
#include "screen/Layout.h"

namespace kingdom {

/// A chest above the bar of the day's activity. A tap tells what it holds.
class DailyActiveBoxInfoCell : public Node {
 public:
  enum Kind { Plain, Rich, Richest };

  /// The chest of a key, and the how manieth it is.
  DailyActiveBoxInfoCell(const std::string& key, Kind kind, int number);
  /// Marks where the bar begins.
  DailyActiveBoxInfoCell();

 private:
  void refresh();
  double restingScale() const;
  void open() const;

  struct Ui : Layout {
    Ui() : Layout("DailyActiveBoxInfoCell_lua.ccbi", {.controller = "DailyActiveBoxInfoCellOwner"}) {}
    OUTLET(Node, m_rewardNode);
    OUTLET(Sprite, m_rewardSp);
    OUTLET(Label, m_pointTTF);
    OUTLET(Node, m_particleNode);
    OUTLET(Node, m_particleNode2);
    OUTLET(Label, m_btnTTF);
  } ui;
  ActivityChest chest;
  int number = 0;
  bool isGuided = false;  ///< when the finger came down
};

}  // namespace kingdom
