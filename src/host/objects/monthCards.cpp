#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// The game's own record of a month card or subscription: {"buy": true, "times": 3}.
const HostOperations monthCardInfo{"MonthCardInfo",
                                   {
                                       {"addTime",
                                        [](ReferenceHost&, const HostCall& call) -> Value {
                                          call.self->setProperty("times",
                                                                 call.self->getProperty("times").integer() + 1);
                                          return {};
                                        }},
                                       {"getBuy", property("buy")},
                                   }};

}  // namespace

}  // namespace kingdom
