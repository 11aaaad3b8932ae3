#include "screen/game.h"

#include "host/Host.h"

namespace kingdom {

void openHostScreen(const std::string& name, Value extra) {
  Value screen = extra.copy();
  screen.set("name", name);
  host("LuaController").call("openPopViewInLua", screen);
}

void hint(const std::string& text) { host("CCCommonUtilsForLua").call("flyHint", "", "", text); }

void closeTopPopup() { host("PopupViewController").call("removeLastPopupView"); }

void closeAllPopups() { host("PopupViewController").call("removeAllPopupView"); }

}  // namespace kingdom
