#pragma once

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "game/hero/HeroSkill.h"
#include "screen/Countdown.h"
#include "screen/Layout.h"

namespace kingdom {

/// An active skill of a hero: the player uses it, or goes to where it is learnt. A finger that scrolls the list does
/// neither.
class HeroSkillRow : public Node {
 public:
  static constexpr double height = 125;

  explicit HeroSkillRow(const std::string& skillId);

 private:
  using State = HeroActiveSkill::State;

  void describe();
  void showState(const TimeLeft& time);

  struct Ui : Layout {
    Ui() : Layout("HeroSkillLayerCell.ccbi") {}
    OUTLET(Label, m_nameLabel);
    OUTLET(Node, node_cellTitle);
    OUTLET(Label, m_desLabel);
    OUTLET(Node, m_picNode);
    OUTLET(Sprite, spr_green);
    OUTLET(Sprite, spr_yellow);
    OUTLET(Sprite, spr_gray);
    OUTLET(Label, txt_btnLabel);
    OUTLET(Node, m_timeNode);
    OUTLET(Label, m_timeTxt, m_timeNode);
    OUTLET(Node, m_parNode);
  } ui;
  HeroActiveSkill skill;
};

/// One for each active skill that a hero has or can learn.
std::vector<Ref<Node>> heroSkillRows(const std::string& heroId);

}  // namespace kingdom
