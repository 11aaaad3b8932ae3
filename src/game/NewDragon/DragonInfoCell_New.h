#pragma once

#include <functional>

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "engine/TableView.h"
#include "game/NewDragon/dragonLevelUp.h"
#include "screen/Layout.h"

namespace kingdom {

/// What a dragon needs for its next level, beside what the player has, with a way to get more.
class DragonInfoCell_New : public TableViewCell {
 public:
  struct Row {
    LevelUpNeed need;
    std::function<void()> sellExp;
  };

  void build();
  void refresh(const Row& shown);

 private:
  struct Ui : Layout {
    Ui() : Layout("DragonInfoCell_New.ccbi", {.groups = {8}}) {}
    OUTLET(Node, m_picNode);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_valueLabel);
    OUTLET(Label, m_needValueLabel);
    OUTLET(Label, m_reductRate);
    OUTLET(Sprite, m_yesSprite);
    OUTLET(Sprite, m_noSprite);
    OUTLET(Node, m_proNode);
    OUTLET(Node, m_progress, m_proNode);
    OUTLET(ControlButton, m_getBtn, "onClickGet");
    OUTLET(ControlButton, m_getEXPBtn, "onClickEXPGet");
    OUTLET(Sprite, m_spr);
  } ui;
  Row row;
  Color usualColor;  ///< of the label that tells how much is needed
};

}  // namespace kingdom
