#pragma once

#include "engine/Label.h"
#include "screen/Layout.h"

/// What the overview of all troops says before it shows them.
namespace kingdom {

/// A button for each formation that the player can march in.
class FormationButtons : public Node {
 public:
  /// Whether there are any.
  static bool areThere();
  FormationButtons();

 private:
  struct Button : Outlet<ControlButton> {
    Button(Layout& ui, const std::string& number)
        : Outlet(ui, "m_formation" + number, "onFormation" + number + "Click") {}
  };
  struct Ui : Layout {
    Ui() : Layout("NewTroopsBtn_lua.ccbi") {}
    OUTLET(Node, m_formationNode);
    Button buttons[5] = {{*this, "1"}, {*this, "2"}, {*this, "3"}, {*this, "4"}, {*this, "5"}};
  } ui;
};

/// All soldiers: at home, marching, hungry, wounded and weak.
class ArmySummary : public Node {
 public:
  ArmySummary();

 private:
  struct Ui : Layout {
    Ui() : Layout("NewTroopsArmyTitle_lua.ccbi") {}
    OUTLET(Label, m_armyLabel);
    OUTLET(Label, m_armyNum);
    OUTLET(Label, m_marchLabel);
    OUTLET(Label, m_marchNum);
    OUTLET(Label, m_foodSpdLabel);
    OUTLET(Label, m_foodSpd);
    OUTLET(Label, m_woundedLabel);
    OUTLET(Label, m_woundedNum);
    OUTLET(Label, m_weakLabel);
    OUTLET(Label, m_myTroopLabel);
  } ui;
};

class TrapSummary : public Node {
 public:
  TrapSummary();

 private:
  struct Ui : Layout {
    Ui() : Layout("NewTroopsTrapTitle_lua.ccbi") {}
    OUTLET(Label, m_trapLabel);
    OUTLET(Label, m_trapNum);
    OUTLET(Label, m_tipLabel);
  } ui;
};

}  // namespace kingdom
