#pragma once

#include <functional>

#include "engine/Label.h"
#include "engine/TableView.h"
#include "game/controller/SellItemInfo.h"
#include "screen/Layout.h"

namespace kingdom {

/// Something that the neutral land's shop sells, and the player's score, which pays for it.
struct NeutralGoods {
  Ref<SellItemInfo> entry;
  std::int64_t score = 0;
  std::function<void(const NeutralGoods&, Point from)> buy;

  /// How many the player can buy now.
  std::int64_t most() const;
};

class NeutralShopCell : public TableViewCell {
 public:
  void build();
  void refresh(const NeutralGoods& shown);

 private:
  struct Ui : Layout {
    Ui() : Layout("NeutralShopCell.ccbi") {}
    OUTLET(Node, m_iconNode);
    OUTLET(Label, m_itemName);
    OUTLET(Label, m_expTxt);
    OUTLET(Label, m_itemPrice);
    OUTLET(ControlButton, m_btnGet, "onGetClick");
    OUTLET(Label, m_buyTxt);
    OUTLET(Node, m_buyCountBg);
    OUTLET(Label, m_buyCountTxt, m_buyCountBg);
  } ui;
  NeutralGoods goods;
};

}  // namespace kingdom
