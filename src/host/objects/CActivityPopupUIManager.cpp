/*
 * Lets scripts fetch the popup manager by getInstance, under the same name as this table, and
 * sends the lucky day callback to heard.
 */
#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations activityPopupUIManager{"CActivityPopupUIManager",
                                            {
                                                {"getInstance", instance("CActivityPopupUIManager")},
                                                {"luckDayTipCallBack", heard},
                                            }};

}  // namespace

}  // namespace kingdom
