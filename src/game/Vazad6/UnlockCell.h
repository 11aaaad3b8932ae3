#pragma once

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "engine/TableView.h"
#include "game/Vazad6/unlockRules.h"
#include "screen/Layout.h"

namespace kingdom {

/// A condition of an unlock, how far the player is with it, and the way to where it can be met.
class UnlockCell : public TableViewCell {
 public:
  UnlockCell();
  void refresh(const UnlockCondition& shown);
  const Ref<Node>& getPicNode() const { return ui.m_picNode; }

 private:
  void showAchievement();
  void showBuilding();

  struct Ui : Layout {
    Ui() : Layout("Vazad6UnlockCell.ccbi") {}
    OUTLET(Marquee, m_nameLabel);
    OUTLET(Label, m_descLabel);
    OUTLET(Node, m_picNode);
    OUTLET(Node, m_progressBar);
    OUTLET(Node, m_yesSprite);
    OUTLET(Node, m_noSprite);
    OUTLET(ControlButton, m_gotoBtn, "onGotoBtnClick");
  } ui;
  UnlockCondition condition;
};

}  // namespace kingdom
