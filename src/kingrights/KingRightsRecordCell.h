#pragma once

#include "engine/Label.h"
#include "kingrights/KingRightData.h"
#include "kingrights/KingRightsUi.h"

namespace kingdom {

/// Something that has happened in the kingdom, with its day. It is as high as its text needs.
class KingRightsRecordCell : public Node {
 public:
  /// `tapped` is called for one that is about a skill.
  KingRightsRecordCell(const HallEvent& event, std::function<void(const std::string& skillId)> tapped);

 private:
  struct Ui : HallLayout {
    Ui() : HallLayout("KingRightsRecordLuaCell", All) {}
    OUTLET(Node, m_node1);
    OUTLET(Scale9Sprite, m_cellBg);
    OUTLET(Scale9Sprite, m_clickBg);
    OUTLET(Node, m_moveNode);
    OUTLET(Node, m_icon);
    OUTLET(Node, m_arrow);
    OUTLET(Label, m_contentTxt);
    OUTLET(Node, m_node2);
    OUTLET(Label, m_timeTxt);
  } ui;
};

}  // namespace kingdom
