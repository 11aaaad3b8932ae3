#pragma once

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "screen/Layout.h"

namespace kingdom {

/// A chest on a ladder, with the bar that leads to it.
struct ConsumeActivityPointCell_ui : Layout {
  ConsumeActivityPointCell_ui() : Layout("ConsumeActivityPointCell.ccbi") {}
  OUTLET(Label, m_curPointLbl);
  OUTLET(Sprite, m_progress);
  OUTLET(Sprite, m_rewardEmptySp);
  OUTLET(Sprite, m_rewardSp);
};

}  // namespace kingdom
