#pragma once

#include <functional>

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "engine/TableView.h"
#include "game/controller/SellItemInfo.h"
#include "screen/Layout.h"

namespace kingdom {

/// The item that the dragon shop usually takes.
inline constexpr const char* dragonCrystal = "211095";

/// Something that the dragon shop sells, and the player's means to buy it.
struct DragonGoods {
  Ref<SellItemInfo> entry;
  std::int64_t held = 0;  ///< of the item that pays
  std::function<void(const DragonGoods&, Point from)> buy;

  /// How many the player can buy now.
  std::int64_t most() const;
};

class DragonShopCell : public TableViewCell {
 public:
  void build();
  void refresh(const DragonGoods& shown);

 private:
  struct Ui : Layout {
    Ui() : Layout("DragonShopCell.ccbi", {.groups = {7}}) {}
    OUTLET(Node, m_touchlayer);
    OUTLET(Node, m_iconNode);
    OUTLET(Label, m_itemName);
    OUTLET(Label, m_expTxt);
    OUTLET(Label, m_itemPrice);
    OUTLET(Node, m_priceLogBlue);
    OUTLET(Node, m_priceLogRed);
    OUTLET(ControlButton, m_btnGet, "onGetClick");
    OUTLET(Label, m_buyTxt);
    OUTLET(Node, m_buyCountBg);
    OUTLET(Label, m_buyCountTxt, m_buyCountBg);
  } ui;
  DragonGoods goods;
};

}  // namespace kingdom
