/*
 * Passes each step of a tile's popup to the game as a named operation on this node. The tile is
 * set before initTile is asked, whose answer decides whether init succeeds.
 */
#include "game/world/TilePopup.h"

#include "CommonLib/externPlus.h"
#include "host/border.h"

namespace kingdom {

Value TilePopup::call(std::string_view operation, const Arguments& arguments) {
  return askHost({kind(), operation, arguments, this});
}

bool TilePopup::init() {
  ask("setCityIndex", tile);
  return ask("initTile", true).flag();
}

void TilePopup::show() { ask("addToParent"); }

void TilePopup::close() {
  // Holds the popup until the call has returned, even if closing drops the last other reference.
  const auto alive = refTo(*this);
  ask("closeThis");
}

void TilePopup::setButtons(std::vector<TileButton> buttons) {
  const auto count = static_cast<int>(buttons.size());
  ask("setButtonCount", count);
  // An even number leaves the first place, in the middle, free.
  int slot = count % 2 == 0 ? 2 : 1;
  for (const auto& button : buttons) {
    ask("setButtonName", slot, getLang(button.text));
    ask("setButtonState", slot, static_cast<int>(button.icon));
    ask("setButtonCallback", slot, [popup = weakTo(*this), pressed = button.pressed, closes = button.closes] {
      pressed();
      // The action has run by now and may have ended the popup, so the weak reference is tried
      // only here.
      const auto shown = popup.lock();
      if (shown && closes) shown->close();
    });
    ++slot;
  }
}

}  // namespace kingdom
