/*
 * Sells a locked workshop cell in two steps: a dialog states the price, and its consent checks
 * everything again before the order goes out.
 */
#include "game/equipment/CellSale.h"

#include "CommonLib/externPlus.h"
#include "game/equipment/WorkshopOrders.h"
#include "screen/PopupView.h"

namespace kingdom {

void CellSale::ask(int cell) {
  if (wait.isWaiting()) return;
  const CellOffer offer = offerCell(cell);
  if (!offer.refusal.empty()) YesNoDialog::show(getLang(offer.refusal));
  if (!offer.price) return;
  const auto agreed = whileAlive(*queue, [this, cell, price = *offer.price] { unlock(cell, price); });
  host("YesNoDialog")
      .call("showResCost", getLang("135012"), agreed, getLang(offer.price->amount > 0 ? "102148" : "103672"), false,
            offer.price->amount, offer.price->type);
}

void CellSale::unlock(int cell, const ResourceAmount& price) {
  // Things may have changed while the dialog was open: the cell must still be the first locked
  // one, so its index equals the count of open cells.
  if (wait.isWaiting() || cell != readWorkshopQueue().openCells() || !canPayCell(price)) return;
  wait.begin(*queue);
  unlockCell(cell, price);
}

}  // namespace kingdom
