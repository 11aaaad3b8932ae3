/*
 * Leads a purchase from the question to its result. `ask` opens the dialog and makes a `Deal`,
 * which the callbacks share, so that it outlives the dialog. `agree` checks it against the present
 * offers and sends the purchase, and `tell` reports to `ended`. The dialog may close before or
 * after the answer comes, and the flags of the deal carry what has happened from one callback to
 * the other.
 */
#include "game/CommonPopup/Merchant/MerchantPurchase.h"

#include "CommonLib/askGame.h"
#include "CommonLib/externPlus.h"
#include "game/CommonPopup/Merchant/merchantCommands.h"
#include "game/longjing/currency.h"
#include "game/utility/gameConst.h"
#include "screen/PopupView.h"

namespace kingdom {

namespace {

/// Another day, or a renewal, may have brought other offers while the player was thinking.
bool isStillOffered(int index, const MerchantOffer& offer) {
  const auto now = merchantOfferAt(index);
  return now && now->num > 0 && now->sellsSame(offer) && now->price == offer.price && now->priceType == offer.priceType;
}

std::string thingOf(const MerchantOffer& offer) { return "merchant " + std::to_string(offer.itemId); }

}  // namespace

void MerchantPurchase::ask(int index, const MerchantOffer& offer, const std::string& name, Point from) {
  const auto face = faceOf(offer);
  if (dialog || !face || isAsked(thingOf(offer))) return;
  const auto deal = std::make_shared<Deal>(Deal{index, offer});
  const Value agreed = whileAlive(*this, [this, deal] { agree(deal); });
  dialog = host("StoreBuyConfirmDialog")
               .call("showForLua", face->icon, name, face->description, offer.price, face->color, agreed,
                     Value::list({from.x, from.y}), offer.priceType);
  if (!dialog) return;
  dialog.call("setCloseCallback", whileAlive(*this, [this, deal] {
                dialog = {};
                deal->isClosed = true;
                tell(*deal);
              }));
  dialog.call("setYesCallback", agreed);
}

void MerchantPurchase::agree(const std::shared_ptr<Deal>& deal) {
  // The dialog gets `agreed` twice, when it is shown and as its yes callback. Only the first call
  // may buy.
  if (std::exchange(deal->isAgreed, true)) return;
  if (!isStillOffered(deal->index, deal->offer)) return cancel();
  // The game counts places from 1 here: index 0 is set as 1, since 0 stands for no purchase.
  setMerchantPurchase(deal->index + 1);
  const auto told = whileAlive(*this, [this](const Deal& done) { tell(done); });
  // While the dialog is open nothing is told yet, as its close callback will report `isBought`. If
  // it closed first, that report said false, and a second one has to follow.
  const auto bought = [deal, told] {
    deal->isBought = true;
    setMerchantPurchase(0);
    CCSafeNotificationCenter::postNotification("buy.confirm.ok");
    if (deal->isClosed) told(*deal);
  };
  // Without an answer nobody knows whether the purchase went through. The offers are fetched again
  // before the row is told, so that it draws what is true now.
  const auto lost = [deal, told] { askMerchantOffers(false, [=](const Value&) { told(*deal); }, {}); };
  const auto buy = [offer = deal->offer](const Value& done) {
    host("ToolController")
        .call("getInstance")
        .call("buyMerchantTool", std::to_string(offer.itemId), offer.itemNum, offer.price, offer.priceType, done);
  };
  // The game refuses who can't pay without a word, and he may come back with the gold.
  const bool canPay = Price{deal->offer.priceType, deal->offer.price}.isAffordable();
  askGame({.thing = canPay ? thingOf(deal->offer) : "",
           .failures = {MSG_TOOL_HOT_GET_RETURN, MSG_REFREASH_DRAGONTOOL_DATA},
           .succeeded = bought,
           .lost = lost},
          buy);
}

void MerchantPurchase::cancel() {
  // The close callback empties `dialog` while this call is still running, so a copy holds on to
  // it.
  if (const Value shown = dialog) shown.call("closeSelf");
}

void MerchantPurchase::tell(const Deal& deal) const {
  const auto hear = ended;
  if (hear) hear(deal.index, deal.isBought);
}

}  // namespace kingdom
