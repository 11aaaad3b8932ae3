#pragma once

#include "game/CommonPopup/itemGetRules.h"

namespace kingdom {

/// A way of getting an item, as one window offers it.
struct ItemJump {
  ItemWay way;
  Value param;           ///< what the window's opener wants handed on
  std::string fromView;  ///< the screen below that stays open, or ""
};

/// Takes the player there, or says why not. Takes the jump by value, since the window that offers it may close.
void goToItemWay(ItemJump jump);

}  // namespace kingdom
