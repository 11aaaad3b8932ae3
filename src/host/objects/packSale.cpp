/*
 * Gives a sale its own popup to draw in and empties the host's stack of popups when the game asks
 * for that.
 */
#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// The game opens a window of its own around each sale.
Value openContainer(ReferenceHost& host, const HostCall&) {
  const auto window = make<PopupBaseView>();
  window->setContentSize(engine().getScreenSize());
  // The caller gets this inner node and not the window, so what it adds appears within the popup.
  const auto container = window->add(make<Node>());
  host.popups.push(window, false);
  return container;
}

const HostOperations packSale{"LuaController",
                              {
                                  {"addButtonLight", heard},
                                  {"getSaleViewContainer", openContainer},
                                  {"removeAllPopup",
                                   [](ReferenceHost& host, const HostCall&) -> Value {
                                     // This takes away whatever is on the stack, and not just the
                                     // window of one sale.
                                     host.popups.removeAll();
                                     return {};
                                   }},
                                  {"showBindGuide", heard},
                                  {"showDetailPopup", heard},
                                  {"toSelectUser", heard},
                              }};

}  // namespace

}  // namespace kingdom
