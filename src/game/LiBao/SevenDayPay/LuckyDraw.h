#pragma once

#include "engine/Control.h"
#include "engine/Label.h"
#include "game/LiBao/SevenDayPay/LightChase.h"
#include "game/LiBao/SevenDayPay/SevenDayPayController.h"
#include "game/LiBao/SevenDayPay/TierPager.h"
#include "screen/Layout.h"
#include "screen/Payment.h"

namespace kingdom {

/// What a layout has for a page with a lucky draw. All of it is shown and hidden with the page.
struct LuckyDrawUi : Layout {
  using Layout::Layout;
  OUTLET(Node, m_rotateNode);
  /// A place on the ring, by its number.
  struct Slot {
    Slot(LuckyDrawUi& ui, const std::string& number)
        : place(ui, "m_node" + number, ui.m_rotateNode), picture(ui, "m_picNode" + number, place) {}
    Outlet<Node> place;
    Outlet<Node> picture;
  };
  Slot slots[LightChase::places]{{*this, "1"}, {*this, "2"}, {*this, "3"}, {*this, "4"}, {*this, "5"},
                                 {*this, "6"}, {*this, "7"}, {*this, "8"}, {*this, "9"}, {*this, "10"}};
  OUTLET(Node, m_nodeLight, m_rotateNode);
  OUTLET(Node, m_panelBaseNode, m_rotateNode);
  OUTLET(Node, m_stageListNode, m_rotateNode);
  OUTLET(Node, m_pointNode, m_rotateNode);
  OUTLET(Label, m_stageTimeLabel, m_rotateNode);
  OUTLET(Node, m_normalKeyNode, m_rotateNode);
  OUTLET(Label, m_oldPriceLabel, m_normalKeyNode);
  OUTLET(Node, m_oldPriceSign, m_normalKeyNode);
  OUTLET(Label, m_newPriceLabel, m_normalKeyNode);
  OUTLET(Label, m_countDownLbl, m_rotateNode);
  OUTLET(ControlButton, m_btnBuy, m_rotateNode, "onBuyBtnClick");
  OUTLET(ControlButton, m_btnDrawReward, m_rotateNode, "onRewardClick");
  OUTLET(Label, m_leftTimeLbl, m_rotateNode);
  OUTLET(Node, m_leftTimeNum, m_rotateNode);
  OUTLET(Label, m_tipsLabel, m_rotateNode);
  OUTLET(Node, m_tipsRollNode, m_rotateNode);
};

/// A page of the sale on which the player leafs through the tiers and draws prizes. It is put into the screen whose
/// layout it fills:
///
///     draw = add(make<LuckyDraw>(ui, controller, "Lua_SevenDayPayNewCell.ccbi"));
///     draw->show(page);
class LuckyDraw : public Node {
 public:
  LuckyDraw(LuckyDrawUi& ui, Ref<SevenDayPayController> controller, const std::string& cardLayout);

  /// A page as the controller has it now; a draw that runs is shown to its end first.
  void show(int page);
  /// Whether the light runs. Nothing else happens meanwhile.
  bool isDrawing() const { return chase.isRunning(); }
  /// Which part of its size the panel has to fit its place.
  double getPanelScale() const { return ui.m_panelBaseNode->getScale(); }

 protected:
  void onEnter() override;

 private:
  void addTips();
  void showRing();
  void showEffectTimes();
  void showTier();
  void showWait();
  std::optional<std::string> nextNotice();
  void draw();
  int placeOf(const std::string& prize) const;
  void chaseTo(int place);
  void showWin();
  void runLight(double seconds);

  LuckyDrawUi& ui;
  const Ref<SevenDayPayController> controller;
  int page = 1;
  SevenDayPage shown;
  LuckyWin win;
  LightChase chase;
  double time = 0;  ///< that the light has not run yet
  Ref<TierPager> pager;
  Ref<Payment> payment;
  double priceY = 0;
  std::map<int, std::size_t> told;  ///< how many winners of each page have run through the strip
  std::map<int, std::vector<LuckyWinner>> winners;
};

}  // namespace kingdom
