/*
 * Looks up the pack that the arguments name, loads a layout that closes by a touch outside, and
 * halts the scrolling adverts from entering the screen to leaving it.
 */
#include "game/LiBao/PackWindow.h"

#include "CommonLib/externPlus.h"
#include "game/controller/LiBaoController.h"
#include "game/utility/gameConst.h"

namespace kingdom {

PackWindow::PackWindow(const Value& arguments)
    : pack(LiBaoController::getInstance().pack(arguments["packId"].text())) {}

// The layout must have a node "m_buildBG", which bounds the window for touches.
void PackWindow::loadPack(Layout& ui) {
  load(ui);
  coverScreen(ui.nodeccb);
  closeOnTouchOutside(ui.need("m_buildBG"), {OutsideTouch::When::Both});
}

void PackWindow::onEnter() { CCSafeNotificationCenter::postNotification(GOLDEXCHANGE_ADVERTISING_STOP_SCROLL); }

void PackWindow::onExit() { CCSafeNotificationCenter::postNotification(GOLDEXCHANGE_ADVERTISING_SCROLL); }

}  // namespace kingdom
