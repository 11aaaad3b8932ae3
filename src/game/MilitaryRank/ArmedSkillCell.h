#pragma once

#include <functional>
#include <string>

#include "engine/Label.h"
#include "screen/Layout.h"

namespace kingdom {

/// A skill whose next level honour buys. `learn` runs when the player agrees.
class ArmedSkillCell : public Node {
 public:
  ArmedSkillCell(std::string skillId, std::function<void()> learn);

 private:
  bool canLearn() const;
  void refresh();

  struct Ui : Layout {
    Ui() : Layout("ArmedSkillCell_Lua.ccbi") {}
    OUTLET(Node, m_skillImage);
    OUTLET(Label, m_skillName);
    OUTLET(Label, m_skillDesc);
    OUTLET(Label, m_skillLevel);
    OUTLET(Node, m_requireBack);
    OUTLET(Label, m_skillRequire, m_requireBack);
    OUTLET(Label, m_skillPrice);
    OUTLET(ControlButton, m_btnLearn, "onLearnClick");
  } ui;
  const std::string skillId;
};

}  // namespace kingdom
