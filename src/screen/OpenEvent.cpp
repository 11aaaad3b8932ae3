/*
 * Registers a handler for a game event on construction. When the event comes, the handler checks
 * its data, creates the screen by its path and passes it to the popup controller in the chosen
 * way.
 */
#include "screen/OpenEvent.h"

#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

void show(const Ref<PopupView>& view, OpenEvent::Shown shown) {
  // Without a created screen the event passes without effect.
  if (!view) return;
  switch (shown) {
    case OpenEvent::Window: return PopupViewController::addPopupView(view);
    case OpenEvent::QuietWindow: return PopupViewController::addPopupView(view, false);
    case OpenEvent::Panel: return PopupViewController::addPopupInView(view);
    case OpenEvent::PanelWithLayout: return PopupViewController::addPopupInView(view, true);
    case OpenEvent::PanelWithoutLayout: return PopupViewController::addPopupInView(view, false);
    case OpenEvent::QuestPanel: return PopupViewController::addPopupInView(view, true, false, false, true);
  }
}

}  // namespace

OpenEvent::OpenEvent(std::string event, std::string path, Shown shown, Needs needs, std::string entry) {
  // Captured by copy, since the constructor's parameters are gone when the event comes.
  HostEvent(std::move(event), [=](Value& data, const std::string&) {
    // A named entry is required even with `Nothing`.
    if ((needs == Data && !data) || (!entry.empty() && !data[entry])) return;
    show(createScreen(path, data), shown);
  });
}

}  // namespace kingdom
