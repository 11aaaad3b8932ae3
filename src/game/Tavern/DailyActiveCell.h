#pragma once

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "engine/TableView.h"
#include "game/Tavern/dailyActive.h"
#include "screen/Layout.h"

namespace kingdom {

/// Something that brings points when it is done today. A tap tells more of it.
class DailyActiveCell : public TableViewCell {
 public:
  static Size size();

  DailyActiveCell();
  void refresh(const ActivityItem& shown);

 private:
  void setLocked(bool isLocked);
  void unlock();
  void stamp();
  void open() const;

  struct Ui : Layout {
    Ui() : Layout("DailyactiveViewCell_lua.ccbi") {}
    OUTLET(Node, m_ownNode);
    OUTLET(Sprite, m_bgIcon);
    OUTLET(Sprite, m_icon);
    OUTLET(Sprite, m_ttfBg);
    OUTLET(Label, m_titleTTF);
    OUTLET(Label, m_levelTTF);
    OUTLET(Label, m_numTTF);
    OUTLET(Node, m_completeNode);
    OUTLET(Label, m_comTTF, m_completeNode);
    OUTLET(Node, m_lockNode);
    OUTLET(Node, m_spineNode);
  } ui;
  ActivityItem item;
  bool isGuided = false;  ///< when the finger came down
};

}  // namespace kingdom
