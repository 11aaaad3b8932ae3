#pragma once

#include "engine/Label.h"
#include "game/NewDragon/dragonSkills.h"
#include "screen/Layout.h"

namespace kingdom {

/// What a layout has to offer for one skill of a dragon.
struct SkillDetailLayout : Layout {
  using Layout::Layout;
  OUTLET(Node, m_skillNameNode);
  OUTLET(Label, m_skillDesc);
  OUTLET(Label, m_skillDescEx);
  OUTLET(Node, m_label_base);
  OUTLET(Label, m_skillAddDesc);
  OUTLET(Label, m_skillAddEx);
  OUTLET(Node, m_curProgress);
  OUTLET(Node, m_willProgress);
  OUTLET(Label, m_progressLabel);
};

/// Shows in such a layout what a skill does now and later, and how its strength grows.
class SkillDetail {
 public:
  explicit SkillDetail(SkillDetailLayout& ui) : ui(ui) {}

  void show(const DragonSkill& skill, bool isLocked);
  /// The experience of the skill, and what it will be after the meal.
  void showExperience(const DragonSkill& skill, const SkillMeal& meal);

 private:
  SkillDetailLayout& ui;
};

}  // namespace kingdom
