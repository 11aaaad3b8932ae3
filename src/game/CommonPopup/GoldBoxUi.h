#pragma once

#include <optional>
#include <string>

#include "engine/Label.h"
#include "game/CommonPopup/goldBox.h"
#include "screen/Layout.h"

namespace kingdom {

/// The face of the gold box: three tabs, one wheel, what spins cost and how many there have been.
struct GoldBoxUi : Layout {
  GoldBoxUi();
  void loaded() override;

  /// Tells which wheel it is.
  void showChosen(std::size_t chosen);
  /// Without a reduction `percent` is 100. A wheel that is not ready can't be spun.
  void showOffer(const GoldBoxOffer& offer, std::int64_t price, std::int64_t percent, bool isReady);
  /// The bar fills up to a gold chance and begins anew.
  void showTotal(const GoldBoxState& state);
  /// A new number may jump before the player's eyes.
  void showBadges(const GoldBoxState& state, bool mayJump);

  struct Tab {
    Tab(Layout& ui, const std::string& number);

    Outlet<ControlButton> button;
    Outlet<Label> caption;
    Outlet<Node> badge;
    Outlet<Label> number;
    Outlet<Node> chest;
    std::string shown;  ///< by the badge
    Point place;        ///< of its number
  };
  Tab tabs[goldBoxWheels];

  OUTLET(Node, m_turnNode);
  OUTLET(Node, m_turnBaseNode);
  OUTLET(Node, m_turnCenterNode);
  OUTLET(Node, m_bottomNode);
  OUTLET(Node, m_bigPNode);
  OUTLET(ControlButton, m_clickBtn_Once, "onClickBtn_Once");
  OUTLET(Label, txt_clickOnce);
  OUTLET(Node, node_btnOnceContent);
  OUTLET(Label, txt_clickOnceGold, node_btnOnceContent);
  OUTLET(ControlButton, m_clickBtn_serial, "onClickBtn_Serial");
  OUTLET(Label, txt_clickTen);
  OUTLET(Label, txt_clickTenGold);
  OUTLET(Node, node_hotPrice);
  OUTLET(Label, m_hotpriceLabel1, node_hotPrice);
  OUTLET(ControlButton, m_clickBtn_Quick, "onClickQuick");
  OUTLET(Node, node_speed_particle);
  OUTLET(Node, m_progress);
  OUTLET(Node, node_progress_particle1);
  OUTLET(Node, node_progress_particle2);
  OUTLET(Node, node_goldboxContent);
  OUTLET(Label, txt_timeCount1);
  OUTLET(Label, txt_rankLabel);
  OUTLET(ControlButton, btn_rankList, "onClickRankList");
  OUTLET(ControlButton, btn_goldBoxTips, "onTipClick");
  OUTLET(Node, node_flySystem);

 private:
  void explain(std::int64_t spins, const std::string& chance, double y) const;
  void showNumber(std::size_t index, const std::string& text);

  std::optional<std::int64_t> fullBars;  ///< that have been shown
};

}  // namespace kingdom
