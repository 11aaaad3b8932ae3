#pragma once

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "engine/TableView.h"
#include "game/hero/HeroSkill.h"
#include "screen/Layout.h"

namespace kingdom {

/// An exclusive skill of a hero: what it gives now and at the next level. The player raises it with items; one that is
/// still locked leads to the hero's stars.
class NewHeroSkillBaseCell : public TableViewCell {
 public:
  static constexpr Size size{640, 125};

  void build();
  void refresh(const HeroExclusiveSkill& shown);

 private:
  void clear();
  void showLocked(const Hero& hero);
  void showUnlocked(const Hero& hero);
  void showCost(const HeroCost& cost);
  void raise();
  void openStars();

  struct Ui : Layout {
    Ui() : Layout("HeroSkillLayerCell_New.ccbi") {}
    OUTLET(Node, m_picNode);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_lvLabel);
    OUTLET(Label, m_nowDesLabel);
    OUTLET(Label, m_nowNumLabel);
    OUTLET(Label, m_nextDesLabel);
    OUTLET(Label, m_nextNumLabel);
    OUTLET(Node, m_nowNode);
    OUTLET(Node, m_nextNode);
    OUTLET(Label, m_unlockLabel);
    OUTLET(ControlButton, m_btnUpLevel, "onBtnUpLevelClick");
    OUTLET(Node, m_upNode);
    OUTLET(Label, m_upTxt, m_upNode);
    OUTLET(Node, m_chipNode, m_upNode);
    OUTLET(Label, m_haveTxt, m_upNode);
    OUTLET(Label, m_needTxt, m_upNode);
    OUTLET(ControlButton, m_btnUpStar, "onBtnUpStarClick");
    OUTLET(Label, m_btnLabel);
  } ui;
  HeroExclusiveSkill skill;
};

}  // namespace kingdom
