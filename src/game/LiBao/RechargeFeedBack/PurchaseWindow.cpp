/*
 * Opens a window when the game reports a purchase and holds what its two forms share: the texts,
 * the button, the reward rows and the step that follows on closing. The derived forms load their
 * layout first and then call `thank`, which writes into it.
 */
#include "game/LiBao/RechargeFeedBack/PurchaseWindow.h"

#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "engine/Engine.h"
#include "game/LiBao/LibaoCommonFunc.h"
#include "game/controller/LiBaoController.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

// The plain form is tried only when the first one does not open. Without data neither is.
const HostEvent purchased{"onShowRechargeFeedBack", [](Value& data, const std::string&) {
                            if (!data || openWindow("game.LiBao.RechargeFeedBack.RechargeFeedBackView", data)) return;
                            openWindow("game.LiBao.RechargeFeedBack.RechargeFeedBackDefaultView", data);
                          }};

}  // namespace

void PurchaseWindow::thank(PurchaseUi& ui, const Outlet<ControlButton>& button) {
  registerTouchFuncs();
  ui.m_goldNumText->setString(purchase["gold_doller"].text());
  ui.m_addTxt1->setString(getLang("101093"));
  ui.m_addTxt2->setString(getLang("101094"));
  ui.m_addTxt3->setString(getLang("101095"));
  CCCommonUtilsForLua::setButtonTitle(button, getLang("confirm"));
  button.on([this] { closeSelf(); });
  playSound("ui_buyconfirm_v2");
}

// The type goes into the row as a plain number; RechargeFeedBackCell turns it back into an item
// type.
Value PurchaseWindow::rewardLines() const {
  Value lines = Value::list();
  for (const auto& reward : readRewards(purchase["rewards"])) {
    const ItemData item = LibaoCommonFunc::setRewardToItemData(reward);
    lines.add({{"type", int{item.type}}, {"itemId", item.itemId}, {"num", item.num}});
  }
  return lines;
}

// Zero or less leads nowhere. The function copies the number instead of holding the window, which
// is closing when the next frame runs it.
void PurchaseWindow::onCleanup() {
  const std::int64_t next = purchase["toward_type"].integer();
  if (next <= 0) return;
  // At a log-out all windows close, too. By the next frame the shop has been purged then, and nothing may follow.
  engine().scheduler.once([next] {
    if (LiBaoController::exists()) CCSafeNotificationCenter::postNotification("toward_after_giftReward", next);
  });
}

}  // namespace kingdom
