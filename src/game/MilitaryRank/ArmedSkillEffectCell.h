#pragma once

#include <string>

#include "engine/Label.h"
#include "screen/Layout.h"

namespace kingdom {

/// A skill that the player's military rank brings. One that the game does not know looks as the layout has it.
class ArmedSkillEffectCell : public Node {
 public:
  explicit ArmedSkillEffectCell(const std::string& skillId);

 private:
  struct Ui : Layout {
    Ui() : Layout("ArmedSkillEffectCell_Lua.ccbi") {}
    OUTLET(Node, m_skillIcon);
    OUTLET(Label, m_skillLevel);
    OUTLET(Label, m_skillName);
    OUTLET(Label, m_skillDesc);
  } ui;
};

}  // namespace kingdom
