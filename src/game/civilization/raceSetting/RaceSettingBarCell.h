#pragma once

#include "engine/Label.h"
#include "screen/Layout.h"

namespace kingdom {

/// A bar on the card of a civilization, below which one kind of its features unfolds.
class RaceSettingBarCell : public Node {
 public:
  /// Posted when the player taps a bar: {"barIndex", "civilType"}.
  static constexpr const char* tapped = "raceSetting_Bar_Clicked";

  RaceSettingBarCell(int number, std::int64_t civilization, const std::string& title);
  void setOpen(bool isOpen);

 private:
  struct Ui : Layout {
    Ui() : Layout("RaceSettingBarCell.ccbi", {.groups = {520}}) {}
    OUTLET(Label, m_btnLabel1);
    OUTLET(Node, m_btnSprite1);
    OUTLET(Node, m_lightSprite1);
    OUTLET(Node, spr_bg_mid);
    OUTLET(Node, spr_bg_vik1);
    OUTLET(Node, spr_bg_vik2);
    OUTLET(Node, spr_bg_jp);
    OUTLET(ControlButton, m_barButton, "onButtonChick");
  } ui;
};

}  // namespace kingdom
