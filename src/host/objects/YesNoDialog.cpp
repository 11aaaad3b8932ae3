/*
 * Opens the game's question dialogs through host.dialogs, passing on the first three arguments and
 * returning the dialog to the caller.
 */
#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations yesNoDialog{"YesNoDialog",
                                 {
                                     {"showButtonAndGold",
                                      [](ReferenceHost& host, const HostCall& call) -> Value {
                                        return host.dialogs.show(call[0], call[1], {}, call[2]);
                                      }},
                                     {"showYesNoFun",
                                      [](ReferenceHost& host, const HostCall& call) -> Value {
                                        // The dialog is shown first and completed afterwards, as
                                        // show takes neither the text of the refusing button nor
                                        // the wish for a cancel button.
                                        const auto dialog = host.dialogs.show(call[0], call[1], {}, call[2]);
                                        dialog->noTitle = call[3].text();
                                        dialog->hasCancelButton = true;
                                        return dialog;
                                      }},
                                 }};

}  // namespace

}  // namespace kingdom
