#include "screen/Payment.h"

#include "CommonLib/commonBaseFunc.h"
#include "engine/Control.h"
#include "game/utility/gameConst.h"
#include "host/Host.h"
#include "screen/Observer.h"

namespace kingdom {

std::string priceText(const Value& dollars, const std::string& product) {
  return host("LuaController").call("getDollarString", dollars, product).text();
}

Payment::Payment() {
  for (const char* ending : {PAYMENT_COMMAND_RETURN, MSG_PAY_FAILED, "SevenDayPayFinish"})
    add(make<Observer>(ending, [this](const Value&) { end(); }));
}

void Payment::start(const std::function<void()>& pay) {
  if (runs || !isOnSale) return;
  runs = true;
  show();
  performWithDelay(
      *this, [this] { end(); }, longestWait);
  pay();
}

void Payment::setOnSale(bool value) {
  isOnSale = value;
  show();
}

void Payment::end() {
  stopAllActions();
  runs = false;
  show();
}

void Payment::show() {
  if (auto* button = dynamic_cast<Control*>(getParent())) button->setEnabled(isOnSale && !runs);
}

}  // namespace kingdom
