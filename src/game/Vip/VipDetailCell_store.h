#pragma once

#include "engine/Label.h"
#include "screen/Layout.h"
#include "screen/WaitGuard.h"

namespace kingdom {

/// The SVIP store on a page of the VIP levels: its door, or the offer to open it.
class VipDetailCell_store : public Node {
 public:
  VipDetailCell_store();

 private:
  static bool isOpen();
  void enter();
  void askToOpen();

  struct Ui : Layout {
    Ui() : Layout("Lua_VipDetailCell_storeCell.ccbi", {.groups = {11, 514}}) {}
    OUTLET(Label, m_desText);
    OUTLET(ControlButton, m_touchBtn, "onClickTouchBtn");
  } ui;
  bool mayOpen = false;
  WaitGuard wait;
};

}  // namespace kingdom
