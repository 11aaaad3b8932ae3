// What the dragon world cup adds to objects that many features share.

#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// The player goes to where the answer says, which the sample game tells by its "serverType".
const HostOperations game{"GameController",
                          {
                              {"crossServerHandler",
                               [](ReferenceHost&, const HostCall& call) -> Value {
                                 const Value shared = kingdom::host("GlobalData").call("shared");
                                 shared.setProperty("serverType", call[0]["serverType"].integer());
                                 return {};
                               }},
                          }};

}  // namespace

}  // namespace kingdom
