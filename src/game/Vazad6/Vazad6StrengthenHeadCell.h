#pragma once

#include <string>

#include "engine/Label.h"
#include "engine/TableView.h"
#include "screen/Layout.h"

namespace kingdom {

/// An army of the new kind with its main skill. A tap opens what can be strengthened of it.
class Vazad6StrengthenHeadCell : public TableViewCell {
 public:
  Vazad6StrengthenHeadCell();
  void refresh(const std::string& armyId);

 private:
  void addBackground();
  void open() const;

  struct Ui : Layout {
    Ui() : Layout("Vazad6StrengthenCell.ccbi") {}
    OUTLET(Node, node_cellBg);
    OUTLET(Node, node_armyHead);
    OUTLET(Node, node_armySkill);
    OUTLET(Label, txt_skillName);
    OUTLET(Label, txt_skillLevel);
    OUTLET(Node, m_touchNode);
    OUTLET(ControlButton, btn_armyInfo, "onClickArmyInfo");
  } ui;
  std::string armyId;
};

}  // namespace kingdom
