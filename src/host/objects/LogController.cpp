/*
 * Hands out the controller's instance and gives both ways of logging an event the same shared
 * answer, without handling of their own.
 */
#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations logController{"LogController",
                                   {
                                       {"getInstance", instance("LogController")},
                                       {"postEventLog", heard},
                                       {"postEventLogWithJstr", heard},
                                   }};

}  // namespace

}  // namespace kingdom
