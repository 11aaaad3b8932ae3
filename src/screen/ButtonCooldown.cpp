/*
 * Rewrites title, remaining time and enabled state of the parent button at each tick and whenever
 * a new time is set. The node must be a direct child of the button.
 */
#include "screen/ButtonCooldown.h"

#include "engine/Control.h"
#include "game/utility/utilityFunc.h"
#include "screen/Ticker.h"

namespace kingdom {

ButtonCooldown::ButtonCooldown(std::string title) : title(std::move(title)) {
  add(make<Ticker>(1, [this] { show(); }));
}

void ButtonCooldown::waitUntil(std::int64_t time, After then) {
  end = time;
  after = then;
  show();
}

void ButtonCooldown::show() {
  auto* button = dynamic_cast<ControlButton*>(getParent());
  // Without a button as parent nothing is shown, but the time is kept and a later tick shows it.
  if (!button) return;
  const std::int64_t left = end - getTimeStamp();
  const std::string time = left > 0 ? "\n" + format_time(static_cast<double>(left)) : "";
  CCCommonUtilsForLua::setButtonTitle(refTo(*button), title + time);
  // hold() sets a time long past, so no time is written and only `after` keeps the button
  // disabled.
  button->setEnabled(left <= 0 && after == After::Enabled);
}

}  // namespace kingdom
