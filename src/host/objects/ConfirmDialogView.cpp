/*
 * Opens a question as a view together with an entry in host.dialogs, which later runs one of two
 * callbacks. Both close the view, but only agreeing runs the script's handler.
 */
#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// A window with a question, which leaves with the answer.
const HostOperations confirmDialogView{"ConfirmDialogView",
                                       {
                                           {"createForLua",
                                            [](ReferenceHost& host, const HostCall& call) -> Value {
                                              const auto view = make<PopupBaseView>();
                                              view->setName("ConfirmDialogView");
                                              // The callbacks outlive this call, so they hold the
                                              // view weakly: they neither keep it alive nor touch
                                              // it once it is gone.
                                              const auto close = [view = weakTo(*view)] {
                                                if (const auto shown = view.lock()) shown->closeSelf();
                                              };
                                              host.dialogs.show(
                                                  call[7],
                                                  [close, agreed = call[6]] {
                                                    // The window closes before the handler runs, so a
                                                    // handler that opens another window does not find
                                                    // this one still in the way.
                                                    close();
                                                    runHandler(agreed);
                                                  },
                                                  close, call[8]);
                                              return view;
                                            }},
                                       }};

}  // namespace

}  // namespace kingdom
