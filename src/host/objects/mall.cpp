// What the server's mall asks of objects that many features share.

#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// The server tells what has become of an item: {"itemId": "200101", "count": "3"}.
const HostOperations items{"ToolInfo",
                           {
                               {"SetInfoFromServer",
                                [](ReferenceHost&, const HostCall& call) -> Value {
                                  call.self->setProperty("count", call[0]["count"].integer());
                                  return {};
                                }},
                           }};

}  // namespace

}  // namespace kingdom
