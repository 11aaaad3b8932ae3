/*
 * Puts a button on the cell that opens a shop page, and logs its creation, each click and each
 * opening.
 */
#include "game/activity/iphone/ActivityIphoneCell.h"

#include "CommonLib/commonPlus.h"
#include "CommonLib/externPlus.h"
#include "game/activity/pageButton.h"
#include "game/controller/LogController.h"
#include "screen/game.h"

namespace kingdom {

namespace {

void openShop() {
  constexpr const char* firstVersion = "2.29.3";
  LogController::postEventLog("CLICK_BUY_IPHONE_BTN");
  // The click is logged before this check, so clients that are too old are counted too, though
  // they only see the version they need.
  if (!checkVersion(firstVersion)) return flyText(getLang("138173", firstVersion));
  LogController::postEventLog("OPEN_BUY_IPHONE_FROM_ACT_CENTER");
  openAddress("");  // The game knows the page.
}

}  // namespace

ActivityIphoneCell::ActivityIphoneCell() {
  add(createPageButton(getLang("152227"), openShop));
  LogController::postEventLog("BUY_IPHONE_BTN_CREATE");
}

}  // namespace kingdom
