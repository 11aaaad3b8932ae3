#pragma once

#include "game/LiBao/PackPager.h"
#include "game/LiBao/packLines.h"
#include "game/LiBao/vipPacks.h"
#include "screen/Layout.h"
#include "screen/ListView.h"

namespace kingdom {

/// A card that shows a gift pack and sells it.
class LibaoCommonView : public PackPage {
 public:
  enum Form {
    Banner = 0,    ///< picture, price and countdown
    Whole = 1,     ///< with a list of what the pack holds
    Waterfall = 2  ///< the same as a row of a list, where its own list does not scroll; a button shows the rest
  };

  /// Null without the layout of the banner.
  static Ref<LibaoCommonView> create(Form form, Size size);
  LibaoCommonView(Form form, Size size);
  void refresh(const PackRef& shown) override;

 private:
  void buildLowerPart();
  void addMoreButton(Node& buyArea);
  void showBanner();
  void showPicture();
  void showTime();
  void showLowerPart(bool isOther);
  void showSale();
  void showStamps();
  void buy(int place);
  void buyForVip();

  struct Upper : Layout {
    Upper() : Layout("Lua_GoldAdCommonCellUp.ccbi", {.groups = {8, 11, 513}}) {}
    OUTLET(Node, m_downBaseNode);
    OUTLET(Sprite, m_titleSpr);
    OUTLET(Node, m_baseInfoNode);
    OUTLET(Label, m_titleLabel, m_baseInfoNode);
    OUTLET(Label, m_getGoldNumText, m_baseInfoNode);
    OUTLET(Label, m_newPriceLabel, m_baseInfoNode);
    OUTLET(Label, m_timeLabel, m_baseInfoNode);
    OUTLET(Label, m_desLabel);
    OUTLET(Node, m_percentNode);
    OUTLET(Label, m_percentLabel, m_percentNode);
    OUTLET(Node, m_upBuyNode);
    OUTLET(ControlButton, m_costBtn, m_upBuyNode, "onClickCostBtn");
    OUTLET(Sprite, m_btnSprite);
  } upper;
  struct Lower : Layout {
    Lower() : Layout("Lua_GoldAdCommonCellDown.ccbi") {}
    OUTLET(Node, m_infolistNode);
    OUTLET(Node, m_nodeBuy);
    OUTLET(ControlButton, m_commonCostBtn, m_nodeBuy, "onClickCommonCostBtn");
    OUTLET(Sprite, m_btnSprite);
    OUTLET(Label, m_newDownPriceLabel);
    OUTLET(Label, m_oldDownPriceLabel);
    OUTLET(Sprite, m_oldPriceSign);
    OUTLET(Label, m_lblAlreadyBuy);
    OUTLET(Sprite, m_soleOutSpr);
    OUTLET(Label, m_upDesLabel);
    OUTLET(Node, m_stampNode);
  } lower;
  Form form;
  Size size;
  PackRef pack;
  VipBar bar = VipBar::None;
  Ref<ListView<PackLineCell, PackLine>> list;
};

}  // namespace kingdom
