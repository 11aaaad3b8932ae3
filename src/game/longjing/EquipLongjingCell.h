#pragma once

#include "engine/Label.h"
#include "game/longjing/dragonJade.h"
#include "screen/Layout.h"

namespace kingdom {

/// A piece of jade on the way that the page of its colour draws.
class EquipLongjingCell : public Node {
 public:
  EquipLongjingCell(DragonJade jade, std::size_t place, bool isLast);

  const DragonJade& getJade() const { return jade; }
  /// Null when its layout can't be read.
  const Ref<Node>& getTouchArea() const { return ui.m_touchNode; }
  /// Where its picture stands on the screen.
  Point getPicturePlace() const { return ui.m_picNode->convertToWorldSpace({}); }
  /// Shows whether the player has it, wears it or can buy it.
  void refresh();
  /// It has just been bought, and stays marked until the player looks at it.
  void setNew(bool isNew);

 private:
  void layWay(std::size_t place);
  void showPicture(bool isOwned);

  struct Ui : Layout {
    Ui() : Layout("EquipLongjingCell_Lua.ccbi") {}
    OUTLET(Node, m_touchNode);
    OUTLET(Node, m_picNode);
    OUTLET(Node, m_parNode);
    OUTLET(Label, m_nameLabel);
    OUTLET(Node, m_putMarkNode);
    OUTLET(Node, m_newTipSpr);
    OUTLET(Node, m_lineNode);
    OUTLET(Node, m_openLNode);
    OUTLET(Node, m_subLineNode);
    OUTLET(Node, m_openSubLNode);
  } ui;
  const DragonJade jade;
  const bool isLast;
};

}  // namespace kingdom
