#pragma once

#include <vector>

#include "game/NeutralLand/mines.h"
#include "screen/Layout.h"

namespace kingdom {

/// The mines of the neutral land, side by side on the page of its event. Each has a button that leads there.
class ActivityNeutralKingdomView : public Node {
 public:
  explicit ActivityNeutralKingdomView(std::vector<NeutralMine> mines);

 private:
  struct Ui : Layout {
    Ui() : Layout("ActivityNeutralKingdomView.ccbi") {}
    OUTLET(Node, m_stepList);
  } ui;
};

}  // namespace kingdom
