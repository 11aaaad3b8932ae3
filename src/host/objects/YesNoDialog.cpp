#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations yesNoDialog{"YesNoDialog",
                                 {
                                     {"showButtonAndGold",
                                      [](ReferenceHost& host, const HostCall& call) -> Value {
                                        return host.dialogs.show(call[0], call[1], {}, call[2]);
                                      }},
                                 }};

}  // namespace

}  // namespace kingdom
