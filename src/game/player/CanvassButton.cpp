/*
 * Turns a given button into one that sends a call for flowers and then shows the time until the
 * next. Entering asks for the end of the current wait and a tap sends a new call; both answers go
 * to rest(), which moves the end and refreshes the countdown that enables and titles the button.
 */
#include "game/player/CanvassButton.h"

#include "CommonLib/externPlus.h"
#include "game/command/flowerCommands.h"
#include "game/utility/utilityFunc.h"
#include "screen/PopupView.h"

namespace kingdom {

CanvassButton::CanvassButton(const Ref<ControlButton>& button, std::string uid, std::string name)
    : uid(std::move(uid)), name(std::move(name)) {
  button->addHandler(ControlEvent::TouchUpInside, [this](Node&, ControlEvent) { canvass(); });
  // Milliseconds become seconds before the subtraction: an end of 90000 at second 60 leaves 30.
  countdown = add(make<Countdown>([this] { return end / 1000 - static_cast<double>(getTimeStamp()); },
                                  [button = weakTo(*button)](const TimeLeft& left) {
                                    const auto shown = button.lock();
                                    if (!shown) return;
                                    shown->setEnabled(!left);
                                    shown->setTitle(left ? left.text() : getLang("9450289"));
                                  }));
}

void CanvassButton::onEnter() {
  askCanvassEnd(uid, whileAlive(*this, [this](double until) { rest(until); }));
}

void CanvassButton::canvass() {
  if (!isFunOpenByKey("flower_vote")) return LuaController::flyHint("", "", getLang("164560"));
  canvassForFlowers(uid, name, whileAlive(*this, [this](double until) { rest(until); }));
}

void CanvassButton::rest(double until) {
  end = until;
  countdown->refresh();
}

}  // namespace kingdom
