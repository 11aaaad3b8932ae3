/*
 * Twice a second, refresh() puts the price of the pack on offer, or else the time until the next
 * day, on the button that this node was added to, and buy() pays for that pack.
 */
#include "game/CommonPopup/ChangeServer/TransferPackButton.h"

#include "engine/Control.h"
#include "game/controller/LiBaoController.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"
#include "screen/Ticker.h"
#include "screen/game.h"

namespace kingdom {

namespace {

PackRef packOnOffer() {
  return LiBaoController::getInstance().firstOfShowType(std::to_string(PackShowType::ServerTransfer));
}

double secondsUntilNextDay() {
  const std::int64_t left = sharedData().getProperty("tomorrow_time").integer() - getWorldTime();
  // A time that has passed is carried into the following day: 100 seconds ago becomes -100 + 86400
  // = 86300 seconds left.
  return static_cast<double>(left < 0 ? left % SEC_OF_DAY + SEC_OF_DAY : left);
}

}  // namespace

TransferPackButton::TransferPackButton() {
  add(make<Ticker>(0.5, [this] { refresh(); }));
}

void TransferPackButton::refresh() {
  auto* button = dynamic_cast<ControlButton*>(getParent());
  if (!button) return;
  const auto pack = packOnOffer();
  button->setTitle(pack ? priceText(pack->dollars, pack->productId) : format_time(secondsUntilNextDay()));
  shown = pack ? pack->id : "";
  offer(shown, pack != nullptr);
}

void TransferPackButton::buy() {
  const auto pack = packOnOffer();
  // If the offer has changed since the last refresh, nothing is bought, as the player hasn't seen
  // the new price.
  if (pack && pack->id == shown) start([&] { LiBaoController::callPayment(pack->id); });
}

}  // namespace kingdom
