/*
 * Registers two events for a screen, one that leads back to the chat and one that doesn't; each
 * makes the screen, tells it where it came from and then shows it.
 */
#include "screen/ChatOpener.h"

#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "screen/screens.h"

namespace kingdom {

ChatOpener::ChatOpener(const std::string& name, const std::string& path, Shown shown) {
  for (const bool leadsBack : {false, true}) {
    // Captures copies, because the handler runs after the constructor's arguments are gone.
    HostEvent("open_" + name + "_fromchat_" + (leadsBack ? "1" : "0"), [=](Value& data, const std::string&) {
      // A window without data isn't opened, while a panel is made either way.
      const auto view = shown == Panel || data ? createScreen(path, data) : nullptr;
      if (!view) return;
      view->call("setCallbackNative", Arguments::of(leadsBack));
      view->call("setCallbackViewName", Arguments::of(name));
      shown == Panel ? PopupViewController::addPopupInView(view) : PopupViewController::addPopupView(view);
    });
  }
}

}  // namespace kingdom
