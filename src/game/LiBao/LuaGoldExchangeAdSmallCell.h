#pragma once

#include "game/LiBao/PackPager.h"
#include "screen/Layout.h"

namespace kingdom {

/// A gift pack in one line, with a button that leads to its details.
class LuaGoldExchangeAdSmallCell : public PackPage {
 public:
  /// Null without its layout.
  static Ref<LuaGoldExchangeAdSmallCell> create();
  LuaGoldExchangeAdSmallCell();
  void refresh(const PackRef& shown) override;

 private:
  void showName(const std::string& name);
  void showIcon();
  void showTime();

  struct Ui : Layout {
    Ui() : Layout("Lua_GoldAdCommonSmallCell.ccbi") {}
    OUTLET(Label, m_nameTxt);
    OUTLET(Node, m_iconNode);
    OUTLET(Sprite, m_iconSpr);
    OUTLET(Label, m_getGoldNumText);
    OUTLET(Label, m_newPriceLabel);
    OUTLET(Label, m_timeLabel);
    OUTLET(Node, m_sprTime);
    OUTLET(Label, m_descLabel);
    OUTLET(ControlButton, m_costBtn, "onClickCostBtn");
  } ui;
  PackRef pack;
};

}  // namespace kingdom
