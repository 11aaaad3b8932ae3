#pragma once

#include "engine/Label.h"
#include "game/MilitaryRank/honourShop.h"

namespace kingdom {

/// An item that honour buys. `buy` runs when the player agrees.
class ArmedItemCell : public Node {
 public:
  ArmedItemCell(HonourItem item, std::function<void()> buy);

 private:
  bool canBuy() const;
  void refresh();

  struct Ui : Layout {
    Ui() : Layout("ArmedItemCell.ccbi") {}
    OUTLET(Label, m_itemName);
    OUTLET(Label, m_itemNum);
    OUTLET(Label, m_priceDesc);
    OUTLET(Label, m_itemPrice);
    OUTLET(Node, m_itemImage);
    OUTLET(ControlButton, m_btnGet, "onGetClick");
  } ui;
  const HonourItem item;
};

}  // namespace kingdom
