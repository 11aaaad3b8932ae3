#pragma once

#include "engine/Label.h"
#include "screen/Layout.h"

namespace kingdom {

/// What the layouts of the knockout rounds have below the battles.
struct KnockoutLayout : Layout {
  using Layout::Layout;
  OUTLET(ControlButton, m_btnSelectTime, "onSelectTimeClick");
  OUTLET(ControlButton, m_btnManageFight, "onManageClick");
  OUTLET(ControlButton, m_btnFight, "onFightClick");
  OUTLET(Node, m_timeBG);
  OUTLET(Label, m_timeLabel, m_timeBG);
};

/// What the player's alliance can do in the knockout rounds, and how long until the next of them. It also thanks those
/// who have shared the cup.
class KnockoutBar : public Node {
 public:
  explicit KnockoutBar(KnockoutLayout& ui);
  /// Whether the alliance has a battle to come.
  void setInFight(bool value);

 private:
  void update();

  KnockoutLayout& ui;
  bool inFight = false;
};

}  // namespace kingdom
