#pragma once

#include "engine/Label.h"
#include "screen/Layout.h"

namespace kingdom {

/// Something special about a civilization: its icon, with a tip while a finger rests on it.
class RaceSettingIconCell : public Node {
 public:
  /// The ids of texts, and the picture.
  RaceSettingIconCell(const std::string& name, const std::string& description, const std::string& icon);

  bool onTouchBegan(Point point) override;
  void onTouchMoved(Point) override { ui.node_desc->setVisible(false); }
  void onTouchEnded(Point) override { ui.node_desc->setVisible(false); }

 private:
  struct Ui : Layout {
    Ui() : Layout("RaceSettingIconCell.ccbi", {.groups = {11, 310}}) {}
    OUTLET(Node, spr_bg);
    OUTLET(Node, m_aniPicNode1_1);
    OUTLET(Label, m_aniNameLabel1_1);
    OUTLET(Node, node_desc);
    OUTLET(Label, m_desNameTxt, node_desc);
    OUTLET(Label, m_desContentTxt, node_desc);
  } ui;
};

}  // namespace kingdom
