/*
 * Shows one button that opens the SVIP store, offers to unlock it for points, or says why that is
 * not possible. After the player agrees, the cell waits for the message about goods and opens the
 * store when it comes. Whether the store is open is asked afresh each time, while mayOpen is
 * settled once, when the cell is built.
 */
#include "game/Vip/VipDetailCell_store.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/Vip/VipStoreController.h"
#include "game/utility/gameConst.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

VipDetailCell_store::VipDetailCell_store() {
  CustomUtility::LoadUi(ui, *this);
  constexpr std::int64_t neededLevel = 10;
  mayOpen = playerRecord().getProperty("SVIPLevel").integer() >= neededLevel;
  ui.m_desText->setString(getLang("103091"));
  CCCommonUtilsForLua::setButtonTitle(ui.m_touchBtn, getLang(mayOpen && isOpen() ? "105850" : "190054"));
  ui.m_touchBtn.on([this] { enter(); });
  add(make<Observer>(RetGetSellItemMsg, [this](const Value& hasGoods) {
    // Goods may also come because others have asked for them.
    if (!wait.isWaiting() || (hasGoods.flag() && !isOpen())) return;
    wait.end();
    if (hasGoods.flag()) openPanel("game.Vip.VipStoreView");
  }));
}

bool VipDetailCell_store::isOpen() { return VipStoreController::storeLevel() > 0; }

void VipDetailCell_store::enter() {
  // It may have been opened from here, though its goods never came.
  if (isOpen()) {
    openPanel("game.Vip.VipStoreView");
  } else if (mayOpen) {
    askToOpen();
  } else {
    hint(getLang("9400867"));
  }
}

void VipDetailCell_store::askToOpen() {
  const std::int64_t cost = VipStoreController::activationCost();
  const Value dialog = YesNoDialog::show(getLang("9400869", cost), whileAlive(*this, [this, cost] {
                                           // The dialog may have stood open for a while, so the
                                           // store and the points are checked again once the
                                           // player agrees. The cost stays the one that was shown.
                                           if (isOpen()) return;
                                           if (VipStoreController::sparePoints() < cost)
                                             return hint(getLang("9400885"));
                                           auto* const screen = ancestor<PopupBaseView>();
                                           // The wait begins before the request goes out, because
                                           // the observer ignores an answer that comes while
                                           // nobody waits.
                                           if (screen) wait.begin(*screen);
                                           VipStoreController::activeSvipShip();
                                         }));
  if (dialog) YesNoDialog::showCancelButton(dialog);
}

}  // namespace kingdom
