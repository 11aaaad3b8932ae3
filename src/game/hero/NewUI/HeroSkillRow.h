#pragma once

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "game/hero/HeroSkill.h"
#include "screen/Countdown.h"
#include "screen/Layout.h"

namespace kingdom {

/// An active skill of a hero: the player uses it, or goes to where it is learnt. It answers as soon as a finger is put
/// on its button.
class HeroSkillRow : public Node {
 public:
  static constexpr double height = 125;

  HeroSkillRow(const std::string& skillId, const std::string& heroId);

  bool onTouchBegan(Point point) override;

 private:
  enum class State { Active, CoolingDown, Ready, Unlearnt };
  State state() const;
  TimeLeft timeLeft() const;

  void describe();
  void showState(const TimeLeft& time);
  void use();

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
    OUTLET(Label, m_timeTxt);
    OUTLET(Node, m_parNode);
  } ui;
  HeroActiveSkill skill;
  std::string heroId;
  bool isAsking = false;
};

}  // namespace kingdom
