#pragma once

#include <functional>

#include "engine/Label.h"
#include "engine/TableView.h"
#include "screen/Layout.h"

namespace kingdom {

/// Something that the game's shop gives for another item.
struct BagExchange {
  std::string shopId;
  std::string itemId;
  std::string currency;     ///< the item that it costs
  std::int64_t price = 0;   ///< how many of that
  std::int64_t held = 0;    ///< how many the player has
  std::int64_t limit = 0;   ///< purchases a day; 0 for no limit
  std::int64_t bought = 0;  ///< today
  std::function<void(const BagExchange&, Point from)> buy;

  bool isSoldOut() const { return limit > 0 && bought >= limit; }
  bool isPayable() const { return held >= price; }
  /// How many can be bought now.
  std::int64_t most() const;
};

class BagExchangeCell : public TableViewCell {
 public:
  void build();
  void refresh(const BagExchange& shown);

 private:
  struct Ui : Layout {
    Ui() : Layout("BagExchangeCell.ccbi") {}
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_desLabel);
    OUTLET(Node, m_picNode);
    OUTLET(Label, m_numLabel);
    OUTLET(ControlButton, m_buyBtn, "onClickBuyBtn");
    OUTLET(ControlButton, m_buyBtnGray, "onClickBuyGrayBtn");
    OUTLET(Node, node_btnImg);
    OUTLET(Label, m_btnMsgLabel);
    OUTLET(Label, m_inBtnShowNum);
    OUTLET(Label, m_inBtnGoldNum);
    OUTLET(Node, m_hotLineSpr1);
  } ui;
  BagExchange exchange;
  Color payable;  ///< the colour of a price that the player can pay
};

/// The picture of the item that is paid, without a frame.
void showCurrency(Node& place, const std::string& itemId, double scale);

}  // namespace kingdom
