#include "screen/Payment.h"

#include <map>
#include <vector>

#include "CommonLib/PopupBaseView.h"
#include "CommonLib/commonBaseFunc.h"
#include "engine/Control.h"
#include "engine/Engine.h"
#include "game/utility/gameConst.h"
#include "host/Host.h"
#include "screen/Observer.h"

namespace kingdom {

std::string priceText(const Value& dollars, const std::string& product) {
  return host("LuaController").call("getDollarString", dollars, product).text();
}

/// Posted with the product when a payment begins, and again when a new screen asks what is being paid.
constexpr const char* begunNews = "msg_payment_begun";
constexpr const char* questionNews = "msg_payment_asked";

/// The payments that run while a screen is on the stage. It stands in the screen, and forgets them when the player
/// comes back to it.
class RunningPayments : public Node {
 public:
  RunningPayments() {
    add(make<Observer>(begunNews, [this](const Value& product) { begin(product.text()); }));
    add(make<Observer>(questionNews, [this](const Value&) {
      for (const auto& [product, wait] : std::map(running)) tell(product);
    }));
    add(make<Observer>(PAYMENT_COMMAND_RETURN, [this](const Value& pack) { end(pack.text()); }));
    for (const char* ending : {MSG_PAY_FAILED, "SevenDayPayFinish"})
      add(make<Observer>(ending, [this](const Value&) { endAll(); }));
  }

  static RunningPayments& around(const Payment& button) {
    Node* screen = button.ancestor<PopupBaseView>();
    if (!screen) screen = button.getParent();
    while (!dynamic_cast<PopupBaseView*>(screen) && screen->getParent() && screen->getParent() != &engine().scene())
      screen = screen->getParent();
    for (const auto& child : screen->getChildren()) {
      if (auto* found = dynamic_cast<RunningPayments*>(child.get())) return *found;
    }
    return *screen->add(make<RunningPayments>());
  }

  bool has(const std::string& product) const { return running.contains(product); }

  static void tell(const std::string& product) { CCSafeNotificationCenter::postNotification(begunNews, product); }

  void begin(const std::string& product) {
    if (has(product)) return;
    running[product] = performWithDelay(
        *this, [this, product] { end(product); }, Payment::longestWait);
    showAll();
  }

  /// The button tells how things are with its offer, from now on.
  void watch(Payment& button) {
    std::erase_if(buttons, [&](const auto& each) { return each.expired() || each.lock().get() == &button; });
    buttons.push_back(weakTo(button));
  }

 protected:
  void onEnter() override {
    endAll();
    if (!std::exchange(isKnown, true)) CCSafeNotificationCenter::postNotification(questionNews);
  }

 private:
  /// It may have been any when nobody tells, or when the button did not tell what it sells.
  void end(const std::string& product) {
    if (product.empty()) return endAll();
    for (const auto& paid : {product, std::string()}) {
      if (const auto payment = running.extract(paid)) stopAction(payment.mapped());
    }
    showAll();
  }

  void endAll() {
    stopAllActions();
    running.clear();
    showAll();
  }

  void showAll() {
    for (const auto& each : std::vector(buttons)) {
      if (const auto button = each.lock()) button->show();
    }
  }

  bool isKnown = false;  ///< the player has been on this screen
  std::map<std::string, Ref<Action>> running;
  std::vector<WeakRef<Payment>> buttons;
};

void Payment::onEnter() {
  RunningPayments::around(*this).watch(*this);
  show();
}

void Payment::offer(const std::string& id, bool isSold) {
  product = id;
  isOnSale = isSold;
  show();
}

void Payment::start(const std::function<void()>& pay) {
  auto& payments = RunningPayments::around(*this);
  if (!isOnSale || payments.has(product)) return;
  payments.begin(product);
  RunningPayments::tell(product);
  pay();
}

void Payment::show() {
  auto* button = dynamic_cast<Control*>(getParent());
  if (button) button->setEnabled(isOnSale && !(isRunning() && RunningPayments::around(*this).has(product)));
}

}  // namespace kingdom
