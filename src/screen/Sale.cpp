/*
 * Ties a button to an offer: `look` tells what is for sale now, and `show` switches the button by
 * it on refreshes and once a second. A tap goes through `start` to `askToPay`.
 */
#include "screen/Sale.h"

#include "CommonLib/commonBaseFunc.h"
#include "screen/PopupView.h"

namespace kingdom {

void Sale::offer(Look looked, Pay paid) {
  look = std::move(looked);
  pay = std::move(paid);
  removeAllChildren();
  refreshOn(*this, {}, [this] { show(); });
}

void Sale::onEnter() {
  // Ends what an earlier entry left running before the check by the second starts anew.
  stopAllActions();
  schedule(
      *this, [this] { show(); }, 1);
}

void Sale::show() {
  if (auto* button = dynamic_cast<Control*>(getParent())) button->setEnabled(look && look().has_value());
}

void Sale::start() {
  if (!look) return;
  // A row may be gone by the time of the answer.
  auto* screen = ancestor<PopupView>();
  askToPay(screen ? static_cast<Object&>(*screen) : *this, look, pay);
}

Ref<Sale> sellThrough(Control& button) {
  const auto sale = button.add(make<Sale>());
  button.addHandler(ControlEvent::TouchUpInside, whileAlive(*sale, [sale = sale.get()](auto&&...) { sale->start(); }));
  return sale;
}

}  // namespace kingdom
