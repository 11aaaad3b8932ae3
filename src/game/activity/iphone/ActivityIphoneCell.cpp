#include "game/activity/iphone/ActivityIphoneCell.h"

#include "CommonLib/externPlus.h"
#include "engine/Control.h"
#include "game/controller/LogController.h"
#include "screen/game.h"

namespace kingdom {

namespace {

void openShop() {
  constexpr const char* firstVersion = "2.29.3";
  LogController::postEventLog("CLICK_BUY_IPHONE_BTN");
  if (!host("CCCommonUtilsForLua").call("checkVersion", firstVersion).flag())
    return flyText(getLang("138173", firstVersion));
  LogController::postEventLog("OPEN_BUY_IPHONE_FROM_ACT_CENTER");
  openAddress("");  // The game knows the page.
}

}  // namespace

ActivityIphoneCell::ActivityIphoneCell() {
  const auto button = add(make<ControlButton>());
  button->setAnchorPoint({0.5, 0.5});
  button->setContentSize({200, 60});
  button->setTitle(getLang("152227"));
  button->setTitleFontSize(22);
  host("CCCommonUtilsForLua").call("setButtonSprite", button, "btn_green3.png");
  button->addHandler(ControlEvent::TouchUpInside, [](Node&, ControlEvent) { openShop(); });
  setPosition(269, 31);
  LogController::postEventLog("BUY_IPHONE_BTN_CREATE");
}

}  // namespace kingdom
