#pragma once

#include "engine/Label.h"
#include "engine/TableView.h"
#include "game/CommonPopup/statusItemRules.h"
#include "screen/Countdown.h"
#include "screen/Layout.h"

namespace kingdom {

/// An item that sets a status, to be used while the player has some and bought otherwise.
class UseItemStatusCell : public TableViewCell {
 public:
  static constexpr double height = 145;

  UseItemStatusCell();
  void refresh(const StatusItem& shown);

 private:
  void showItem();
  void showSkin();
  /// Each second: an item may expire or be ready to be used again, and the player may have got some elsewhere.
  void showState();
  void showButtons(bool isReady);
  /// Over the picture.
  void showPause(const TimeLeft& pause);
  void use();
  void buy();

  struct Ui : Layout {
    Ui() : Layout("UseItemStatusCell_lua.ccbi") {}
    OUTLET(Node, m_picNode);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_desLabel);
    OUTLET(Label, m_des2Label);
    OUTLET(Label, m_numLabel);
    OUTLET(Label, m_leftTimeLabel);
    OUTLET(ControlButton, m_useBtn, "onClickUseBtn");
    OUTLET(Node, m_buyNode);
    OUTLET(ControlButton, m_buyBtn, m_buyNode, "onClickBuyBtn");
    OUTLET(ControlButton, m_btnGray, "onClickBuyBtn");
    OUTLET(Label, m_inBtnGoldNum, m_buyNode);
    OUTLET(Label, m_btnMsgLabel, m_buyNode);
  } ui;
  StatusItem item;
};

}  // namespace kingdom
