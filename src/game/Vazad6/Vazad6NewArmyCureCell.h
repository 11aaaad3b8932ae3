#pragma once

#include <string>

#include "engine/Label.h"
#include "engine/TableView.h"
#include "screen/CountPicker.h"
#include "screen/Layout.h"

namespace kingdom {

/// The player has chosen soldiers for the next cure.
inline constexpr const char* CURE_NUM_CHANGE = "cure.num.change";

/// An army with weak soldiers, of whom the player chooses some for the cure.
class Vazad6NewArmyCureCell : public TableViewCell {
 public:
  Vazad6NewArmyCureCell();
  void refresh(const std::string& armyId);

 private:
  struct Ui : Layout {
    Ui() : Layout("Vazad6NewArmyCureCell.ccbi") {}
    OUTLET(Node, m_armyIconContainer);
    OUTLET(Label, m_nameText);
    OUTLET(Node, m_levelNode);
    OUTLET(Node, m_sliderContainer);
    OUTLET(Node, m_editBoxNode);
    OUTLET(Node, m_numText);
    OUTLET(Label, m_numMaxText);
    OUTLET(Node, m_fireSprite);
    OUTLET(ControlButton, m_addBtn, "onAddClick");
    OUTLET(ControlButton, m_subBtn, "onSubClick");
  } ui;
  CountPicker count;
};

}  // namespace kingdom
