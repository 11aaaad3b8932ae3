#pragma once

#include "engine/TableView.h"
#include "game/LiBao/Pack.h"
#include "screen/Layout.h"
#include "screen/Payment.h"

namespace kingdom {

/// A row that sells gold.
class LuaGoldExchangeItemView_NEW : public TableViewCell {
 public:
  static constexpr Size size{640, 118};

  LuaGoldExchangeItemView_NEW();
  /// Null for the player's other way to pay.
  void refresh(const PackRef& shown);

 private:
  void showOffer();
  void showOtherWay();
  void showIcon(const std::string& picture, Point at, double scale);
  void showButton(bool isSpecial, const std::string& price);
  void pay();

  struct Ui : Layout {
    Ui() : Layout("LuaGoldExchangeItemView_NEW.ccbi") {}
    OUTLET(Node, m_iconNode);
    OUTLET(Label, m_dollerNum);
    OUTLET(Label, m_goldNum);
    OUTLET(Label, m_goldAddNum);
    OUTLET(Node, m_hotNode);
    OUTLET(Label, m_hotLabel, m_hotNode);
    OUTLET(Label, m_desText);
    OUTLET(ControlButton, m_greenBtn, "onClickGreenBtn");
    OUTLET(ControlButton, m_blueBtn, "onClickBlueBtn");
  } ui;
  PackRef topUp;
  PackRef offer;  ///< the top-up, or what takes its place
  Ref<Payment> greenPayment;
  Ref<Payment> bluePayment;
};

}  // namespace kingdom
