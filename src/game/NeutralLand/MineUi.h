#pragma once

#include "engine/Label.h"
#include "game/NeutralLand/mines.h"
#include "screen/Layout.h"

namespace kingdom {

/// The layout of a row that tells about a mine.
struct MineUi : Layout {
  using Layout::Layout;
  OUTLET(Label, m_nameLabel);
  OUTLET(Label, m_stageLabel);
  OUTLET(Label, m_productionLabel);
  OUTLET(Label, m_ownerLabel);

  void show(const NeutralMine& mine) {
    m_nameLabel->setString(mine.name());
    m_stageLabel->setString(mine.stageText());
    m_productionLabel->setString(mine.yieldText());
    m_ownerLabel->setString(mine.ownerText());
  }
};

}  // namespace kingdom
