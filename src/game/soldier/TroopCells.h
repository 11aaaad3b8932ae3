#pragma once

#include <functional>

#include "engine/Label.h"
#include "game/soldier/armies.h"
#include "screen/Layout.h"

/// What the overview of all troops shows: units at home, marches, and the units in them.
namespace kingdom {

class UnitCell : public Node {
 public:
  enum Kind { Troop, Trap };
  UnitCell(const Army& army, Kind kind);

  Ref<Node> touchArea() const { return ui.m_touchNode; }

 private:
  void showTroop(const Army& army);
  void showTrap(const Army& army);

  struct Ui : Layout {
    Ui() : Layout("NewTroopsCell_lua.ccbi") {}
    OUTLET(Node, m_touchNode);
    OUTLET(Node, m_iconNode);
    OUTLET(Label, m_numLabel);
    OUTLET(Label, m_levelLabel);
  } ui;
};

class MarchTitle : public Node {
 public:
  /// Marches are numbered from 1. A tap opens or closes the list of its soldiers.
  MarchTitle(std::size_t number, double soldiers, bool isOpen, std::function<void()> tapped);

 private:
  struct Ui : Layout {
    Ui() : Layout("NewTroopsMarchTitle_lua.ccbi") {}
    OUTLET(Node, m_touchNode);
    OUTLET(Label, m_trapLabel);
    OUTLET(Label, m_trapNum);
    OUTLET(Label, m_stateLabel);
    OUTLET(Node, m_arrow);
  } ui;
};

class MarchCell : public Node {
 public:
  MarchCell(const std::string& armyId, double count);

 private:
  struct Ui : Layout {
    Ui() : Layout("NewTroopsMarchCell_lua.ccbi") {}
    OUTLET(Node, m_iconNode);
    OUTLET(Label, m_numLabel);
    OUTLET(Label, m_levelLabel);
  } ui;
};

}  // namespace kingdom
