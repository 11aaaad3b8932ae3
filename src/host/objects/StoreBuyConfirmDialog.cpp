/*
 * Asks the player how many to buy, with the text from the second argument, and passes the chosen
 * count to the handler in the sixth.
 */
#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// How many of something to buy. The handler gets the number that the slider stands at.
const HostOperations storeBuyConfirmDialog{"StoreBuyConfirmDialog",
                                           {
                                               {"showForLua2",
                                                [](ReferenceHost& host, const HostCall& call) -> Value {
                                                  const auto dialog = host.dialogs.show(call[1], {}, {}, {});
                                                  // The dialog holds this function, so the function
                                                  // holds the dialog only weakly; a strong reference
                                                  // would keep both alive in a ring. The count is read
                                                  // when the player says yes, not when the dialog
                                                  // opens.
                                                  dialog->yes = [handler = call[5], asked = WeakRef<Dialog>(dialog)] {
                                                    if (const auto answered = asked.lock())
                                                      runHandler(handler, answered->count);
                                                  };
                                                  return dialog;
                                                }},
                                           }};

}  // namespace

}  // namespace kingdom
